using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Layout of the preview: two windows side by side, framed by the glow of the pillars.</summary>
public static class SurvivalEnemyPreviewTemplate
{
    private const float Aside = 256;

    public static SceneObject Build()
    {
        var player = FighterSide.Build(Tone.Blue, SideAt(-Aside, -34));
        var enemy = FighterSide.Build(Tone.Red, SideAt(Aside, 34));
        Group group = new();
        var versus = Parts.Label("Versus", "", TextStyles.Golden(190), new() { Position = new(0, 30), SizeDelta = new(500, 260) })
            .Translate("Matchmaking.Versus");
        return new(SurvivalEnemyPreviewScreen.AssetName)
        {
            Components =
            {
                Placement.Fill(), group,
                new SurvivalEnemyPreviewScreen { Player = player.Require<FighterSide>(), Enemy = enemy.Require<FighterSide>(), Versus = versus, Group = group },
            },
            Children = { Parts.Surface("Heat", new HeatSkin(), Placement.Fill()), enemy, player, versus },
        };
    }

    private static Placement SideAt(float x, float y) => new() { Position = new(x, y), SizeDelta = new(FighterSide.Width, FighterSide.Height) };

    private sealed record HeatSkin : Skin
    {
        public override bool IsUncached => true;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(0, 0, width, height, 0, Color.Parse("#1a0d3d").WithAlpha(0.5f), Color.Parse("#5c1238").WithAlpha(0.72f));
            painter.Glow(width / 2, height, width, Color.Parse("#ff7a2e").WithAlpha(0.5f));
        }
    }
}
