using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Colour palette of the event: deep green and amber.</summary>
public static class SurvivalColors
{
    public static readonly Color Night = Color.Parse("#06261f");
    public static readonly Color Forest = Color.Parse("#0e4d3a");
    public static readonly Color Moss = Color.Parse("#2f8f5b");
    public static readonly Color Amber = Color.Parse("#ffb638");
    public static readonly Color Glow = Color.Parse("#ffe3a0");
    public static readonly Color Stone = Color.Parse("#a79ccb");
    public static readonly Color StoneShade = Color.Parse("#5f5785");

    /// <summary>Ribbons and plates of the event.</summary>
    public static readonly Tone Green = new(Color.Parse("#2fae74"), Color.Parse("#12714c"), Color.Parse("#084331"));
}
