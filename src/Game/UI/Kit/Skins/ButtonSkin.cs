using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit.Skins;

/// <summary>Button skin with a lip below its face. Press from 0 to 1 moves the face down onto the lip.</summary>
public sealed record ButtonSkin(Tone Tone, float Radius = 34, float Lip = 14, float Press = 0) : Skin
{
    public override float Ends => Radius + 16;
    public override bool IsUncached => Press is not (0 or 1);

    /// <summary>The downward offset of the face.</summary>
    public float Depth => Press * Lip * 0.8f;

    public override void Draw(Painter painter, float width, float height)
    {
        var faceHeight = height - Lip;
        painter.Shadow(4, 12 + Depth / 2, width - 8, height - 2, Radius, 20 - 8 * Press, KitColors.Shade.WithAlpha(0.35f));
        painter.Box(-4, Depth - 4, width + 8, height - Depth + 8, Radius + 4, KitColors.Ink);
        painter.Box(0, Depth, width, height - Depth, Radius, Tone.Lip);
        painter.Box(0, Depth, width, faceHeight, Radius, Tone.Top, Tone.Bottom);
        painter.Box(10, Depth + 8, width - 20, faceHeight * 0.42f, Radius * 0.72f, KitColors.White.WithAlpha(0.3f), KitColors.White.WithAlpha(0.07f));
        painter.Rim(0, Depth, width, faceHeight, Radius, 5, KitColors.White.WithAlpha(0.66f));
    }
}
