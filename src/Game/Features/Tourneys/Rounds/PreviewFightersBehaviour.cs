using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Steps;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Shows both fighters where they stand, as wounded as they are, and who shoots first.</summary>
public sealed class PreviewFightersBehaviour(MatchTemplate.Duel duel) : IGameplayBehaviour
{
    private const float Aside = 1.3f; // metres

    [Inject] private readonly SurvivalRankedManager tourney = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;
    [Inject] private readonly UiManager ui = null!;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        if (!tourney.MatchIsRunning || ladder.TemporaryLevelInfo is not { } match) return true;
        using CameraTexture player = new((int)FighterSide.Width, (int)FighterSide.Height), enemy = new((int)FighterSide.Width, (int)FighterSide.Height);
        SceneObject[] cameras = [Film(duel.Player, player, Aside), Film(duel.Enemy, enemy, -Aside)];
        var screen = ui.ShowUiElement<SurvivalEnemyPreviewScreen>(UILayer.MiddlePopup, screen =>
        {
            screen.Player.Show(new CameraPicture(player), games.PlayerName, HealthOf(duel.Player), match.PlayerPower);
            screen.Enemy.Show(new CameraPicture(enemy), games.EnemyName ?? "", HealthOf(duel.Enemy), match.EnemyPower);
        });
        try
        {
            await screen.AnimateIn().Completion(cancel);
            await screen.AnimateIdle(tourney.IsPlayersFirstTurn).Completion(cancel);
            await screen.AnimateOut(tourney.IsPlayersFirstTurn).Completion(cancel);
        }
        finally
        {
            screen.Dispose();
            foreach (var camera in cameras) camera.Destroy();
        }
        return true;
    }

    private static float HealthOf(Character fighter) => fighter.GetHealthData() is var (current, most) && most > 0 ? current / most : 1;

    private static SceneObject Film(Character fighter, CameraTexture picture, float aside)
    {
        var at = fighter.Transform.WorldPosition;
        var eye = at + Vector3.Transform(new(aside, 1.15f, 4.3f), fighter.Transform.WorldRotation);
        SceneObject camera = new("Portrait camera")
        {
            Transform = { Position = eye, Rotation = Turn.Towards(at + new Vector3(0, 0.84f, 0) - eye) },
            Components = { new Camera { Target = picture, FieldOfView = 40 } },
        };
        fighter.Object.Root.Children.Add(camera);
        return camera;
    }
}
