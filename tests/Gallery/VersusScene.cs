using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Survival.Screens;

namespace Farshot.Gallery;

/// <summary>The versus screen of a duel on the pillars, with one camera for each fighter.</summary>
internal static class VersusScene
{
    public static SceneObject Build()
    {
        var scene = DuelScene.BuildPlace("survival_pillars");
        var arena = scene.Require<Arena>();
        var robin = Cast.Wardrobe.Dress("robin", ["LifeguardUniform", "LifeguardHair", "LifeguardSpear"], true);
        var samira = Cast.Wardrobe.Dress("samira", ["VelisseUniform", "VelisseCrown", "SpartanSpearUncommon"], true);
        var player = Film(scene, Cast.Fighter(robin, "spear_idle", 0.1f), arena.PlayerStart, 1.3f);
        var enemy = Film(scene, Cast.Fighter(samira, "spear_idle", 0.4f), arena.EnemyStart, -1.3f);
        var screen = SurvivalEnemyPreviewTemplate.Build();
        screen.Components.Add(new Sample(_ => Play(screen.Require<SurvivalEnemyPreviewScreen>(), player, enemy).Forget()));
        scene.Children.Add(new("Canvas") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { screen } });
        return scene;
    }

    private static async Task Play(SurvivalEnemyPreviewScreen screen, CameraTexture player, CameraTexture enemy)
    {
        screen.Player.Show(new CameraPicture(player), "Robin", 0.72f, 1_284, 1_320);
        screen.Enemy.Show(new CameraPicture(enemy), "Samira", 1, 1_190, 340);
        await screen.AnimateIn().Completion(default);
        await screen.AnimateIdle(isPlayerFirst: true).Completion(default);
        await screen.AnimateOut(isPlayerFirst: true).Completion(default);
    }

    private static CameraTexture Film(SceneObject scene, SceneObject fighter, ArenaData.Stand stand, float aside)
    {
        fighter.Transform.Position = stand.At;
        fighter.Transform.Rotation = Turn.ByAngles(0, stand.Yaw);
        scene.Children.Add(fighter);
        CameraTexture picture = new((int)FighterSide.Width, (int)FighterSide.Height);
        scene.Children.Add(FighterSide.BuildCamera(fighter.Transform, picture, aside, scene.Require<Surroundings>()));
        return picture;
    }
}
