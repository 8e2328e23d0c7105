using Farshot.Engine;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>Vertical gradient of an icon's part: the colour at the top, and the one at the bottom.</summary>
public readonly record struct IconPaint(Color Top, Color Bottom)
{
    public static readonly IconPaint Gold = Of("#ffe25a", "#ffa81a");
    public static readonly IconPaint Amber = Of("#f6a21c", "#e07c08");
    public static readonly IconPaint Wood = Of("#cf7c40", "#8f4a24");
    public static readonly IconPaint DarkWood = Of("#9a552c", "#6b3519");
    public static readonly IconPaint Steel = Of("#f2f7fd", "#a3b7cf");
    public static readonly IconPaint Iron = Of("#b9c9dc", "#7f96b2");
    public static readonly IconPaint Dark = Of("#5d5391", "#3a3168");
    public static readonly IconPaint Ink = Of("#2b2350", "#2b2350");
    public static readonly IconPaint Paper = Of("#fffdf6", "#f2e3c6");
    public static readonly IconPaint Sand = Of("#e9d3a8", "#cfae78");
    public static readonly IconPaint White = Of("#ffffff", "#eef2f8");
    public static readonly IconPaint Red = Of("#ff7a6c", "#e23a46");
    public static readonly IconPaint Pink = Of("#ffa8c0", "#f0628c");
    public static readonly IconPaint Orange = Of("#ffa24c", "#f06a1c");
    public static readonly IconPaint Green = Of("#8fe04a", "#3fae20");
    public static readonly IconPaint Teal = Of("#5fe6cf", "#16a595");
    public static readonly IconPaint Sky = Of("#a6ecff", "#4cc2ff");
    public static readonly IconPaint Blue = Of("#58b8ff", "#1f7ae0");
    public static readonly IconPaint Navy = Of("#3f6fd0", "#23418f");
    public static readonly IconPaint Violet = Of("#b57ffa", "#7438c8");
    public static readonly IconPaint Skin = Of("#ffd9b0", "#f0b07c");
    public static readonly IconPaint Brown = Of("#7a3a10", "#5e2a0a");

    public static IconPaint Of(string top, string bottom) => new(Color.Parse(top), Color.Parse(bottom));
}
