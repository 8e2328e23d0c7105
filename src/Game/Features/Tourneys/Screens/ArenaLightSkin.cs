using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Full-screen light overlay for a tourney's arena, strongest in the middle, behind the prize.</summary>
public sealed record ArenaLightSkin(Tone Sky) : Skin
{
    public override bool IsUncached => true; // covers the whole screen

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Box(0, 0, width, height, 0, Sky.Bottom.WithAlpha(0.4f), Sky.Lip.WithAlpha(0.78f));
        painter.Glow(width / 2, height / 2, width * 0.85f, Sky.Top.WithAlpha(0.5f));
    }
}
