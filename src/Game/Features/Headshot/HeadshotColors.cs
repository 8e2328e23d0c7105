using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Headshot;

/// <summary>Colour palette of the event: violet and bone-white.</summary>
public static class HeadshotColors
{
    public static readonly Color Night = Color.Parse("#1b0d47");
    public static readonly Color Dusk = Color.Parse("#4a1fae");
    public static readonly Color Haze = Color.Parse("#9a63f5");
    public static readonly Color Wall = Color.Parse("#8a5be0");
    public static readonly Color WallShade = Color.Parse("#43208f");
    public static readonly Color Bone = Color.Parse("#fff6e2");
    public static readonly Color BoneShade = Color.Parse("#dcc6a4");

    /// <summary>Ribbons and plates of the event.</summary>
    public static readonly Tone Violet = new(Color.Parse("#a565ff"), Color.Parse("#6f2fe0"), Color.Parse("#45169c"));
}
