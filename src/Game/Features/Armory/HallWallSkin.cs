using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.Armory;

/// <summary>The wall on the left of the fighter's hall in a wide window: a pillar where the hall's picture ends, then stones and a banner.</summary>
/// <param name="Emblem">On the banner.</param>
public sealed record HallWallSkin(Picture Emblem) : Skin
{
    private const float Ground = 768; // lower edge of the wall, as in the hall's picture
    private const float Horizon = 299;
    private const float Pillar = 128;
    private const float Course = 96;
    private const float Plank = 86;

    private static readonly Color Stone = Color.Parse("#a592d0");
    private static readonly Color Joint = Color.Parse("#4a3c7e");
    private static readonly Color Frame = Color.Parse("#dccfec");
    private static readonly Color Wood = Color.Parse("#cb8842");
    private static readonly Color Dusk = Color.Parse("#51458c");

    public override float Ends => float.PositiveInfinity;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.ClipTo(0, 0, width, height, 0);
        painter.Box(0, 0, width, Ground, 0, Joint);
        for (var row = 0; row * Course < Ground; row++) DrawCourse(painter, width, row);
        DrawFloor(painter, width, height);
        DrawBanner(painter, width - 470);
        DrawPillar(painter, width - Pillar);
        using var all = SKPath.ParseSvgPathData($"M0 0H{width}V{height}H0Z");
        using var dusk = SKShader.CreateLinearGradient(new(0, 0), new(width, 0), [Dusk.ToSkia(), Dusk.WithAlpha(0).ToSkia()], SKShaderTileMode.Clamp);
        painter.Shape(all, dusk);
        painter.Canvas.Restore();
    }

    /// <summary>A row of stones, with light on their upper edges.</summary>
    private static void DrawCourse(Painter painter, float width, int row)
    {
        var (x, y) = (width - 60 * (row % 2), Ground - (row + 1) * Course);
        for (var number = row * 31; x > 0; number++)
        {
            var length = 126 + 70 * QuasiRandom.X(number);
            var tone = Color.Lerp(Stone, Joint, 0.32f * QuasiRandom.Y(number));
            x -= length;
            painter.Box(x + 4, y + 4, length - 8, Course - 8, 5, Color.Lerp(tone, Joint, 0.5f));
            painter.Box(x + 4, y + 4, length - 8, Course - 20, 5, Color.Lerp(tone, Color.White, 0.22f));
            painter.Box(x + 12, y + 13, length - 24, Course - 26, 3, tone);
        }
    }

    /// <summary>Floorboards that run towards the vanishing point of the hall.</summary>
    private static void DrawFloor(Painter painter, float width, float height)
    {
        var nearer = (height - Horizon) / (Ground - Horizon);
        var middle = width + ArmoryPreview.MostWidth / 2f;
        painter.Box(0, Ground, width, height - Ground, 0, Color.Lerp(Wood, Joint, 0.7f));
        for (var (left, number) = (-width - ArmoryPreview.MostWidth, 0); left < 0; left += Plank, number++)
        {
            var right = left + Plank - 5;
            using var board = SKPath.ParseSvgPathData(FormattableString.Invariant(
                $"M{middle + left} {Ground}H{middle + right}L{middle + right * nearer} {height}H{middle + left * nearer}Z"));
            var tone = Color.Lerp(Wood, Joint, 0.25f * QuasiRandom.X(number));
            painter.Shape(board, tone, Color.Lerp(tone, Joint, 0.3f));
        }
        painter.Box(0, Ground - 4, width, 26, 0, KitColors.Shade.WithAlpha(0.45f), KitColors.Shade.WithAlpha(0));
    }

    private void DrawBanner(Painter painter, float x)
    {
        const float Top = 196, Width = 220, Length = 430;
        using var cloth = SKPath.ParseSvgPathData(FormattableString.Invariant(
            $"M{x - Width / 2} {Top}H{x + Width / 2}V{Top + Length}L{x} {Top + Length - 64}L{x - Width / 2} {Top + Length}Z"));
        painter.Shadow(x - Width / 2 + 8, Top + 14, Width, Length - 30, 10, 22, KitColors.Shade.WithAlpha(0.5f));
        painter.Outline(cloth, 10, KitColors.Ink);
        painter.Shape(cloth, Tone.Red.Top, Tone.Red.Lip);
        painter.Box(x - Width / 2, Top + 26, Width, 12, 0, Tone.Gold.Top);
        painter.Circle(x, Top + 180, 84, Tone.Gold.Bottom);
        painter.Circle(x, Top + 180, 72, Tone.Red.Lip);
        painter.Picture(Emblem, SKRect.Create(x - 62, Top + 118, 124, 124), Color.White);
        painter.Box(x - Width / 2 - 26, Top - 15, Width + 52, 30, 15, KitColors.Ink);
        painter.Box(x - Width / 2 - 21, Top - 10, Width + 42, 20, 10, Tone.Gold.Top, Tone.Gold.Lip);
    }

    private static void DrawPillar(Painter painter, float x)
    {
        painter.Box(x - 26, 0, 26, Ground, 0, KitColors.Shade.WithAlpha(0.25f));
        painter.Box(x, 0, Pillar, Ground + 16, 0, Joint);
        for (var block = 0; block * 2 * Course < Ground; block++)
        {
            var y = Ground - 60 - (block + 1) * 2 * Course;
            painter.Box(x + 4, y + 4, Pillar - 8, 2 * Course - 8, 6, Color.Lerp(Frame, Stone, 0.45f));
            painter.Box(x + 4, y + 4, Pillar - 30, 2 * Course - 18, 6, Color.Lerp(Frame, Stone, 0.06f * (block % 2)));
        }
        painter.Box(x - 18, Ground - 60, Pillar + 18, 78, 8, Joint);
        painter.Box(x - 14, Ground - 56, Pillar + 14, 70, 6, Frame, Color.Lerp(Frame, Stone, 0.6f));
    }
}
