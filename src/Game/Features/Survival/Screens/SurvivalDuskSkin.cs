using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Background skin: a green evening with a low amber sun. Used on the event's pages, and while the pillars are being loaded.</summary>
public sealed record SurvivalDuskSkin : Skin
{
    // Centre and top as parts of the picture, half the width in canvas units, and the amount of mist.
    private static readonly (float X, float Half, float Top, float Mist)[] Ruins =
        [(0.06f, 44, 0.34f, 0.35f), (0.96f, 52, 0.30f, 0.3f), (0.24f, 26, 0.42f, 0.6f), (0.78f, 24, 0.40f, 0.62f), (0.5f, 20, 0.45f, 0.75f)];

    public override bool IsUncached => true; // as large as the screen
    public override bool IsOpaque => true;
    public override bool IsScenery => true;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Box(0, 0, width, height * 0.45f, 0, SurvivalColors.Night, SurvivalColors.Forest);
        painter.Box(0, height * 0.45f - 4, width, height * 0.55f + 4, 0, SurvivalColors.Forest, SurvivalColors.Moss);
        painter.Glow(width / 2, height * 0.36f, width, Color.Parse("#4fd08a").WithAlpha(0.5f));
        painter.Rays(width / 2, height * 0.36f, width + height, SurvivalColors.Glow.WithAlpha(0.06f), 14);
        painter.Glow(width / 2, height * 0.36f, width * 0.42f, SurvivalColors.Amber.WithAlpha(0.75f));
        painter.Circle(width / 2, height * 0.36f, width * 0.2f, SurvivalColors.Glow);
        foreach (var (x, half, top, mist) in Ruins)
        {
            var color = Color.Lerp(SurvivalColors.Forest, SurvivalColors.Moss, mist);
            painter.Box(x * width - half, top * height, 2 * half, height, 0, color, SurvivalColors.Moss);
            for (var tooth = 0; tooth < 3; tooth++)
                painter.Box(x * width - half + tooth * half * 0.7f, top * height - (tooth * 37 % 50), half * 0.6f, 60, 0, color);
        }
        painter.Box(0, height * 0.5f, width, height * 0.5f, 0, SurvivalColors.Moss.WithAlpha(0), SurvivalColors.Forest);
    }
}
