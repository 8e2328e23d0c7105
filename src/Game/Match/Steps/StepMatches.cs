using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Obstacles;
using Farshot.Game.Match.Results;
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
    public static IReadOnlyDictionary<string, Kind> All { get; } = new Dictionary<string, Kind>
    {
        [SceneNames.Tutorial] = new(Tutorial),
        [SceneNames.Tournament] = new(Tournament, OtherDuels: 3),
        [SceneNames.Survival] = new(Survival, OtherDuels: 2),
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
                new PlaceFightersBehaviour(duel.Pairs),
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
            FinalGameplayBehaviour = [new ShowFinishScreenBehaviour(player), new CompleteFirstStepsBehaviour()],
        };
    }

    private static GameplayController Tournament(MatchTemplate.Duel duel) => Ranked(
        duel,
        placing: [new PlaceFightersBehaviour(duel.Pairs)],
        wounding: [],
        finishing: [new DelayBehaviour(2), new ShowWinPodiumBehaviour(duel.Player, duel.Others), new ShowRankedFinishScreenBehaviour<RudiroLoseViewController>(duel.Player) { DelayBeforeShowUI = 0.3 }]);

    private static GameplayController Survival(MatchTemplate.Duel duel)
    {
        DamageCounterHandler counter = new();
        duel.Player.Object.Components.Add(counter);
        OldWounds.AddTo(duel.Enemy);
        return Ranked(
            duel,
            placing: [new SurvivalSpawnPillarsBehaviour(duel.Pairs)],
            wounding:
            [
                new SurvivalDamageAndFakeProjectilesBehaviour(duel.Player, duel.Enemy, [.. duel.Others.SelectMany(static pair => new[] { pair.BotA, pair.BotB })]),
                new ActivateCountersBehaviour(counter),
                new SurvivalShowInterstitialBehaviour(2, 4),
            ],
            finishing: [new ShowRankedFinishScreenBehaviour<SurvivalLoseViewController>(duel.Player)]);
    }

    /// <summary>A duel as on the ladder, by turns, within something larger that settles and records it.</summary>
    /// <param name="placing">Puts the fighters somewhere.</param>
    /// <param name="wounding">What comes on top when they are dressed.</param>
    /// <param name="finishing">Shows how it has ended.</param>
    private static GameplayController Ranked(
        MatchTemplate.Duel duel, IReadOnlyList<IGameplayBehaviour> placing, IReadOnlyList<IGameplayBehaviour> wounding, IReadOnlyList<IGameplayBehaviour> finishing)
    {
        var (player, enemy, obstacles) = duel;
        InternetCheckEnableBehaviour connection = new(player) { ExceptInLessons = true };
        ObstacleTransparencyController before = new();
        enemy.Object.Components.Add(before);
        return new()
        {
            StartGameplayBehaviour =
            [
                .. placing,
                new SetPlayerEquipmentBehaviour(player), // first: it may settle the match anew
                new LevelStateGatherBehaviour(LevelType.Ranked),
                new SetEnemyEquipmentBehaviour(enemy),
                new SetTargetsBehaviour(player, enemy),
                new SetEnemyDifficultBehaviour(enemy),
                new SetCharacterPositionOffsetBehaviour(enemy),
                new PlayTournamentBackgroundAudioBehaviour(),
                new HideLoadingScreenBehaviour(player, enemy),
                .. wounding,
                new InspectBehaviour(),
                new LoadGameplayUIBehaviour(player, enemy),
                new PlayAudioBehaviour("match_start"),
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
                new TryEnableObstaclesTransparencyBehaviour(before) { CheckDuration = 6, CheckInterval = 0.25 },
                new CameraFollowPlayerProjectileBehaviour(player),
                new CheckOneHitObstaclesNotifyBehaviour(obstacles),
                new OneHitObstaclesNotifyBehaviour(obstacles, isEnabled: false),
                new CheckCharactersDeathBehaviour(player, enemy), // nobody looks for the answer of the dead
                new CameraShowCharacterBehaviour(Enemy),
                new TryDisableObstaclesTransparencyBehaviour(before) { DelayBeforeStartDuration = 2.5 },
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
                .. finishing,
                new UserHabitUpdateBehaviour(),
            ],
        };
    }

    /// <param name="OtherDuels">How many are fought beside the player's.</param>
    public sealed record Kind(Func<MatchTemplate.Duel, RunningMatch> Steps, int OtherDuels = 0);
}
