using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.App.Loading;
using Farshot.Game.App.StartUp;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Match.Cameras;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;

namespace Farshot.Game.Match;

public static class MatchInstaller
{
    private static int warmedUp; // once for each process: a second game does not wait for it, since it may run on that game's frame loop

    public static void Install(ScopeBuilder services)
    {
        services.Add(static scope => new StartUpWork(StartUpStage.Scene, "Settings of a match", () => MatchSettings.Preload(scope.Get<RemoteConfigsManager>())));
        services.Add(static _ => new StartUpWork(StartUpStage.Services, "Physics", static () => Wait.Work(static () =>
        {
            PhysicsSpace.WarmUp();
            return true;
        })));
        services.Add(static _ => new StartUpWork(StartUpStage.Scene, "Async methods", static () => Wait.Work(WarmUpMethods)));
        services.Add<PowerToLevelMigration>();
        services.Add<GameplayManager>();
        services.Add<LevelAnalytics>();
        services.Add<WinMilestones>();
        services.Add(static scope => new FormulaVariable("{lvl}", () => scope.Get<IGameplayManager>().CurrentLevel));
        services.Add<FirstWin>();
        services.Add<LevelProgressionModeProvider>();
        services.Add<MatchDifficultyConfig>();
        services.Add<DifficultyScenarioCalculator>();
        services.Add<EnemyEquipmentProvider>();
        services.Add<EnemyPowerGenerator>();
        services.Add<PowerOpponents>();
        services.Add<WinRateOpponents>();
        services.Add<LevelOpponents>();
        services.Add<MatchDifficultyManager>();
        services.Add<LevelSetupByWinsResolver>();
        services.Add<MatchWeapons>();
        services.Add<MatchPrizes>();
        services.Add(static scope =>
            new ArenaPlacementResolver(scope.Get<RemoteConfigsManager>().Get<LevelOrderRemoteConfig>().GetArenaProgressionOrBuiltIn()));
        services.Add<ArenaLevels>();
        services.Add<TournamentsDatabase>();
        services.Add<TournamentInfos>();
        services.Add<TournamentsManager>();
        services.Add<LevelDifficultyService>();
        NavMeshMovementConfig brisk = new() { Speed = 8, Acceleration = 30, AngularSpeed = 540, JumpSpeed = 6.5f }; // the other fighter is waiting
        services.Add(new MovementConfigs(Player: brisk, Enemy: brisk));
        services.Add<RankedCameraRig>();
        services.Add<WinPodium>();
        services.Add<MatchRewardReceiver>();
        services.Add<LadderResults>();
        services.Add<MatchAftermath>();
        services.Add<MatchTemplate>();
        services.Add(static scope => new SceneTemplate(SceneNames.Match, scope.Get<MatchTemplate>().Build));
        SideMatch.Install(services, new(SceneNames.Tutorial, static duel => new TutorialMatch(duel)));
        services.Add<SideMatchStarter>();
    }

    private static bool WarmUpMethods()
    {
        if (Interlocked.Exchange(ref warmedUp, 1) != 0) return false;
        foreach (var space in new[] { "Farshot.Game.Combat", "Farshot.Game.Match" }) AsyncMethods.WarmUp(typeof(MatchInstaller).Assembly, space);
        return true;
    }
}
