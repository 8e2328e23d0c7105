using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>Backdrop of the daily tasks: a morning sky with the rings of a target.</summary>
public sealed record CampSkin : Skin
{
    private static readonly Color Top = Color.Parse("#1593a8");
    private static readonly Color Middle = Color.Parse("#4fd8bc");
    private static readonly Color Bottom = Color.Parse("#0f6470");

    public override bool IsUncached => true; // covers the whole screen
    public override bool IsOpaque => true;

    public override void Draw(Painter painter, float width, float height)
    {
        var (x, y) = (width * 0.74f, height * 0.2f);
        painter.Box(0, 0, width, height * 0.36f, 0, Top, Middle);
        painter.Box(0, height * 0.36f - 4, width, height * 0.64f + 4, 0, Middle, Bottom);
        for (var ring = 5; ring > 0; ring--) painter.Circle(x, y, ring * width * 0.15f, Color.White.WithAlpha(ring % 2 == 0 ? 0.1f : 0.07f));
        painter.Glow(x, y, width * 0.5f, Color.Parse("#fffbd0").WithAlpha(0.75f));
    }
}
