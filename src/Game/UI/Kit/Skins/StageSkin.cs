using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit.Skins;

/// <summary>Background of light and rays, set into paper, for presenting a new object.</summary>
/// <param name="Tone">Violet by default.</param>
public sealed record StageSkin(float Radius = 44, Tone? Tone = null) : Skin
{
    private static readonly Color Top = Color.Parse("#a66bf5");
    private static readonly Color Bottom = Color.Parse("#5c2fb8");
    private static readonly Color Warmth = Color.Parse("#f0d2ff");

    public override bool IsUncached => true; // so large that the GPU draws it faster than the CPU

    public override void Draw(Painter painter, float width, float height)
    {
        painter.ClipTo(0, 0, width, height, Radius);
        painter.Box(0, 0, width, height, 0, Tone?.Top ?? Top, Tone?.Bottom ?? Bottom);
        painter.Rays(width / 2, height / 2, width, Color.White.WithAlpha(0.14f), 14);
        painter.Glow(width / 2, height / 2, height * 0.64f, (Tone is null ? Warmth : Color.White).WithAlpha(0.75f));
        painter.Canvas.Restore();
        painter.Rim(0, 0, width, height, Radius, 9, KitColors.Shade.WithAlpha(0.3f));
        painter.Frame(0, 0, width, height, Radius, 8, KitColors.Sand);
    }
}
