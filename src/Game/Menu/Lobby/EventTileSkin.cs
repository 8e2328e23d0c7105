using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Skin of an event button: a shield, used only for events.</summary>
/// <param name="Press">From 0 to 1, as the shield moves down while pressed.</param>
public sealed record EventTileSkin(Tone Tone, Tone? Rival, float Press) : Skin
{
    public const float Lip = 14;

    public override float Ends => float.PositiveInfinity;
    public override bool IsUncached => Press is not (0 or 1);

    public float Depth => Press * Lip * 0.8f;

    public override void Draw(Painter painter, float width, float height)
    {
        using var shield = Shield(width, height - Lip);
        var canvas = painter.Canvas;
        painter.Shadow(6, 16 + Depth / 2, width - 12, height - 14, 40, 22 - 8 * Press, KitColors.Shade.WithAlpha(0.4f));
        canvas.Save();
        canvas.Translate(0, Lip);
        painter.Outline(shield, 10, KitColors.Ink);
        painter.Shape(shield, Tone.Lip);
        canvas.Translate(0, Depth - Lip);
        painter.Outline(shield, 10, KitColors.Ink);
        painter.Shape(shield, Tone.Top, Tone.Bottom);
        canvas.ClipPath(shield, SKClipOperation.Intersect, true);
        if (Rival is { } rival) DrawRival(painter, rival, width, height);
        painter.Glow(width / 2, height * 0.42f, width * 0.55f, Color.White.WithAlpha(0.38f));
        canvas.Translate(0, 5);
        painter.Outline(shield, 7, Color.White.WithAlpha(0.5f));
        canvas.Restore();
    }

    /// <summary>The other team's half, with a jagged border.</summary>
    private static void DrawRival(Painter painter, Tone rival, float width, float height)
    {
        using SKPathBuilder half = new();
        half.MoveTo(width, 0);
        half.LineTo(width * 0.66f, 0);
        half.LineTo(width * 0.46f, height * 0.42f);
        half.LineTo(width * 0.58f, height * 0.46f);
        half.LineTo(width * 0.34f, height);
        half.LineTo(width, height);
        half.Close();
        using var side = half.Detach();
        painter.Shape(side, rival.Top, rival.Bottom);
    }

    private static SKPath Shield(float width, float height)
    {
        const float Round = 38;
        var middle = width / 2;
        return SKPath.ParseSvgPathData(FormattableString.Invariant(
            $"M{Round} 0H{width - Round}Q{width} 0 {width} {Round}V{height - 62}Q{width} {height - 40} {width - 20} {height - 30}L{middle + 18} {height - 5}Q{middle} {height + 4} {middle - 18} {height - 5}L20 {height - 30}Q0 {height - 40} 0 {height - 62}V{Round}Q0 0 {Round} 0Z"));
    }
}
