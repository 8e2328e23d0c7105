using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Match.Results;

/// <summary>Picture of a rain cloud above the losing fighter.</summary>
public sealed class RainCloud() : Drawing(520, 620)
{
    private static readonly Color Top = Color.Parse("#aab4e6");
    private static readonly Color Bottom = Color.Parse("#5a64a8");
    private static readonly Color Drop = Color.Parse("#9fd0ff");

    protected override void Draw(Painter painter)
    {
        for (var drop = 0; drop < 26; drop++)
        {
            var (x, y) = (70 + drop * 0.7548777f % 1 * 380, 190 + drop * 0.5698403f % 1 * 340);
            using var line = SKPath.ParseSvgPathData(FormattableString.Invariant($"M{x} {y}L{x - 12} {y + 46}"));
            painter.Outline(line, 7, Drop.WithAlpha(0.75f * (1 - (y - 190) / 400)));
        }
        using SKPathBuilder cloud = new();
        cloud.AddCircle(150, 120, 62);
        cloud.AddCircle(250, 88, 80);
        cloud.AddCircle(360, 112, 66);
        cloud.AddRoundRect(new(new SKRect(30, 118, 490, 190), 36));
        using var path = cloud.Detach();
        path.FillType = SKPathFillType.Winding;
        painter.Outline(path, 16, KitColors.Ink);
        painter.Shape(path, Top, Bottom);
    }
}
