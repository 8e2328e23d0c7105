using Farshot.Engine;

namespace Farshot.Game.UI.Kit;

/// <summary>Colour palette of the interface.</summary>
public static class KitColors
{
    /// <summary>Outlines, and text on paper.</summary>
    public static readonly Color Ink = Color.Parse("#2b2350");
    public static readonly Color SoftInk = Color.Parse("#6a5f93");
    public static readonly Color PaperTop = Color.Parse("#fff8e9");
    public static readonly Color PaperBottom = Color.Parse("#fbe8c8");
    public static readonly Color PaperEdge = Color.Parse("#c99b5b");
    public static readonly Color Sand = Color.Parse("#e7cc9c");
    public static readonly Color Shade = Color.Parse("#1e1645");
    public static readonly Color WellTop = Color.Parse("#3c3268");
    public static readonly Color WellBottom = Color.Parse("#554a86");
    /// <summary>Text on paper for an increase or improvement.</summary>
    public static readonly Color Gain = Color.Parse("#2f9a1c");
    public static readonly Color Loss = Color.Parse("#d0303c");
    public static readonly Color White = Color.White;
}
