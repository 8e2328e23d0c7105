using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Config.Loading;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Steps.Cameras;
using Farshot.Game.Match.Steps.Screens;
using Farshot.Game.Match.Steps.SetUp;
using Farshot.Game.Match.Steps.Survival;
using Farshot.Game.Match.Steps.Turns;
using Farshot.Game.Publisher;
using static Farshot.Game.Match.Steps.Cameras.CameraShowCharacterBehaviour.CharacterEnum;

namespace Farshot.Game.Match.Steps;

/// <summary>The matches beside the ladder, each told as its lists of steps.</summary>
public static class StepMatches
{
    /// <summary>By the names of their scenes.</summary>
    public static IReadOnlyDictionary<string, Func<MatchTemplate.Duel, RunningMatch>> All { get; } = new Dictionary<string, Func<MatchTemplate.Duel, RunningMatch>>
    {
        [SceneNames.Tutorial] = Tutorial,
        [SceneNames.Tournament] = Tournament,
        [SceneNames.Survival] = Survival,
    };

    private static GameplayController Tutorial(MatchTemplate.Duel duel)
    {
        var (player, enemy, _) = duel;
        Line guide = new() { Width = 0.07f, Colors = Color.Parse("#ffd973").WithAlpha(0.8f), DashLength = 0.4f, Glow = 1.2f, Enabled = false };
        player.Object.Children.Add(new("Tutorial guide") { Components = { guide } });
        return new()
        {
            StartGameplayBehaviour =
            [
                new PlaceFightersBehaviour(player, enemy),
                new PrepareTutorialBehaviour(player, enemy),
                new SetTargetsBehaviour(player, enemy),
                new LoadGameplayUIBehaviour(player, enemy) { IsTutorial = true },
                new PlayTournamentBackgroundAudioBehaviour(),
                new HideLoadingScreenBehaviour(player, enemy) { DelayBeforeHide = 0.2 },
                new CameraTutorialShowTargetBehaviour(),
            ],
            BaseGameplayBehaviour =
            [
                new CameraShowCharacterBehaviour(Player),
                new CharacterTutorialTurnBehaviour(player, guide),
                new CameraFollowPlayerProjectileBehaviour(player),
                new CheckCharactersDeathBehaviour(player, enemy),
            ],
            FinalGameplayBehaviour = [new ShowFinishScreenBehaviour(player)],
        };
    }

    private static GameplayController Tournament(MatchTemplate.Duel duel) => Ranked(duel, [new PlaceFightersBehaviour(duel.Player, duel.Enemy)]);

    private static GameplayController Survival(MatchTemplate.Duel duel)
    {
        DamageCounterHandler counter = new();
        duel.Player.Object.Components.Add(counter);
        OldWounds.AddTo(duel.Enemy);
        return Ranked(duel,
            [new SurvivalSpawnPillarsBehaviour((duel.Player, duel.Enemy))],
            [
                new SurvivalDamageAndFakeProjectilesBehaviour(duel.Player, duel.Enemy),
                new ActivateCountersBehaviour(counter),
                new SurvivalShowInterstitialBehaviour(2, 4),
            ]);
    }

    /// <summary>A duel as on the ladder, by turns, within something larger that settles and records it.</summary>
    /// <param name="placing">Puts the fighters somewhere.</param>
    /// <param name="wounding">What comes on top when they are dressed.</param>
    private static GameplayController Ranked(MatchTemplate.Duel duel, IReadOnlyList<IGameplayBehaviour> placing, params IReadOnlyList<IGameplayBehaviour> wounding)
    {
        var (player, enemy, obstacles) = duel;
        InternetCheckEnableBehaviour connection = new(player);
        return new()
        {
            StartGameplayBehaviour =
            [
                .. placing,
                new LevelStateGatherBehaviour(LevelType.Ranked),
                new SetEnemyEquipmentBehaviour(enemy),
                new SetPlayerEquipmentBehaviour(player),
                new SetTargetsBehaviour(player, enemy),
                new SetEnemyDifficultBehaviour(enemy),
                new SetCharacterPositionOffsetBehaviour(enemy),
                new LoadGameplayUIBehaviour(player, enemy),
                new PlayTournamentBackgroundAudioBehaviour(),
                new PlayAudioBehaviour("match_start"),
                new HideLoadingScreenBehaviour(player, enemy),
                .. wounding,
                new LevelStateObserverBehavior(player) { Placement = "Battle" },
                connection,
                new ActionPhaseStartLevel(),
                new AnalyticLevelStartBehaviour(),
            ],
            BaseGameplayBehaviour =
            [
                new CameraShowCharacterBehaviour(Player),
                new CharacterTurnBehaviour(player) { Marked = enemy },
                new OneHitObstaclesNotifyBehaviour(obstacles, isEnabled: true),
                new CameraFollowPlayerProjectileBehaviour(player),
                new CheckOneHitObstaclesNotifyBehaviour(obstacles),
                new OneHitObstaclesNotifyBehaviour(obstacles, isEnabled: false),
                new CameraShowCharacterBehaviour(Enemy),
                connection.WaitInternetConnection(),
                new CharacterTurnBehaviour(enemy),
                new CameraFollowEnemyProjectileBehaviour(enemy),
                new CheckCharactersDeathBehaviour(player, enemy),
            ],
            FinalGameplayBehaviour =
            [
                connection.Disable(),
                new AnalyticLevelCompleteBehaviour(player),
                new TryReceiveRewardBehaviour(player) { Placement = Placements.BattleFinish },
                new PlayerCompleteMatchBehaviour(),
                new ShowFinishScreenBehaviour(player),
                new UserHabitUpdateBehaviour(),
            ],
        };
    }
}
