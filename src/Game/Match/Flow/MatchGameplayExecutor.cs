using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Match.Obstacles;

namespace Farshot.Game.Match.Flow;

/// <summary>Runs one match of the ladder, from the opened scene to the recorded result.</summary>
public sealed class MatchGameplayExecutor : RunningMatch
{
    [Inject] private readonly Scope services = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;
    [Inject] private readonly LevelStateManager state = null!;

    private MatchStartFlow? start;
    private MatchMainLoopFlow? rounds;

    public required Player Player { get; set; }
    public required Enemy Enemy { get; set; }
    public required OneHitObstaclesController Obstacles { get; set; }

    protected override async Task Play()
    {
        state.ClearState(); // a match that was left has counted too
        state.CreateState();
        MatchGameplayDependencies match = new()
        {
            Player = Player,
            Enemy = Enemy,
            Obstacles = Obstacles,
            LevelInfo = ladder.TemporaryLevelInfo ?? throw new InvalidOperationException("Nobody has settled how the match is played."),
            WhilePlayed = WhilePlayed,
        };
        services.Inject(match);
        (start, rounds) = (new(match), new(match));
        MatchEndFlow end = new(match);
        match.Lifecycle.Quitting += end.Leave;
        try
        {
            await start.Execute();
            if (match.LevelInfo.IsSkipTutorial) await Introduce(match, rounds);
            while (await rounds.ExecutePlayerFirst()) { }
            await end.Execute();
        }
        finally
        {
            match.Lifecycle.Quitting -= end.Leave;
            end.Leave();
        }
    }

    protected override void OnDestroy()
    {
        start?.Dispose();
        rounds?.Dispose();
    }

    /// <summary>The first match of somebody who begins without the tutorial level: he is shown whom to shoot at and, if he may learn it here, how.</summary>
    private static async Task Introduce(MatchGameplayDependencies match, MatchMainLoopFlow rounds)
    {
        var isAimingTutorial = match.Configs.Get<AimingTutorialRemoteConfig>().IsEnabled;
        await new TargetIntro(match).Show(isAimingTutorial);
        if (!isAimingTutorial)
        {
            match.Hud.View?.InstantiateTutorialAngle();
            return;
        }
        var lesson = match.AimingTutorial.Activate(match.Player, match.WhilePlayed);
        lesson.Forget();
        // who has learnt it may shoot at once again
        while (!lesson.IsCompleted && await rounds.ExecutePlayerTurnOnly() && !lesson.IsCompleted) await rounds.ExecuteEnemyTurnOnly();
    }
}
