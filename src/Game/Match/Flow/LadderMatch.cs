using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Cameras;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Flow;

/// <summary>Match controller of the ladder; also runs the first duel of a player who skips the tutorial.</summary>
public sealed class LadderMatch(MatchTemplate.Duel duel) : MatchGameplayExecutor(duel)
{
    private const double MostSecondsToWait = 10;

    [Inject] private readonly TournamentsManager arenas = null!;
    [Inject] private readonly LevelDifficultyService difficulty = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly MovementSwitch movement = null!;
    [Inject] private readonly FighterTemplates fighters = null!;
    [Inject] private readonly DataManager registry = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;
    [Inject] private readonly ILeaguesExperienceHandler leaguePoints = null!;
    [Inject] private readonly IAimingTutorial aiming = null!;
    [Inject] private readonly GameplayViewController hud = null!;

    protected override async Task Play(MatchGameplayDependencies match)
    {
        var end = WithServices(new MatchEndFlow(match));
        using var _ = SettleWhenLeft(end.Leave);
        await Prepare(match);
        if (match.LevelInfo.IsSkipTutorial) await Introduce(match);
        await Rounds.PlayToTheEnd();
        await end.Execute();
    }

    private async Task Prepare(MatchGameplayDependencies match)
    {
        var info = match.LevelInfo;
        info.MissHitChanceMultiplier = difficulty.GetCurrentMissMultiplier();
        Start.PlaceFighters();
        match.EnemyController.SetPosition(info.LevelId);
        if (match.PositionChangeHandler is { Spots: var spots })
        {
            if (MoveToStartingSpot(match.Enemy, spots.EnemyPool) | MoveToStartingSpot(match.Player, spots.PlayerPool))
            {
                match.Enemy.Face(match.Player);
                match.Player.Face(match.Enemy);
            }
        }
        if (info.IsSkipTutorial) match.Enemy.AddAttribute<EffectsTag, TutorialEffectAttribute>(); // must come first: equipment given after it is for show only
        Start.ArmFighters();
        if (info.IsSkipTutorial) MakeHarmless(match);
        await Task.WhenAll(WaitForCamera(), Start.ShowScreen(), FighterSetup.WaitUntilReady(WhilePlayed, match.Player, match.Enemy), InviteVisitor(match));
        Start.PlayMusic();
        Start.LiftLoadingScreen();
        Start.Begin(LevelType.Tournament);
        analytics.StartLevel(string.Create(CultureInfo.InvariantCulture, $"{info.ArenaId} {arenas.GetTournamentInfo(info.ArenaId).WonLevelsCount}"));
        leaguePoints.ClearTemporaryExp();
    }

    /// <returns>False without a spot.</returns>
    private bool MoveToStartingSpot(Character fighter, MovementSpotPool pool)
    {
        var spot = movement.ShouldRandomizeStartingPosition ? pool.SelectRandom() : pool.SelectStartingSpot();
        if (spot is null) return false;
        fighter.Transform.WorldPosition = spot.Position;
        return true;
    }

    /// <summary>The very first opponent always misses and falls soon.</summary>
    private void MakeHarmless(MatchGameplayDependencies match)
    {
        match.LevelInfo.HitChance = 0;
        match.EnemyController.SetHitChance(0);
        match.Enemy.SetHealth(configs.Get<GameRemoteConfig>().SkipTutorialEnemyHealth);
    }

    private async Task WaitForCamera()
    {
        if (!await Wait.AtMost(MostSecondsToWait, registry.WaitUntilSet([CamerasController.Id], WhilePlayed)))
            throw new TimeoutException("The match has no cameras after the time limit.");
    }

    private async Task InviteVisitor(MatchGameplayDependencies match)
    {
        if (match.Arena.Setup.Flies is not { } visitor) return;
        var angel = await fighters.BuildAngel(visitor is ArenaSetup.Visitor.Parrot);
        WhilePlayed.ThrowIfCancellationRequested();
        match.Player.Object.Root.Children.Add(angel.Object);
        angel.Object.Active = true;
        angel.RagdollController!.OnHit += () => match.Duel.Obstacles.IsHit = true; // the camera shows its fall before the next turn
    }

    /// <summary>Shows the player the target and, if the tutorial is allowed here, how to aim.</summary>
    private async Task Introduce(MatchGameplayDependencies match)
    {
        var isAimingTutorial = configs.Get<AimingTutorialRemoteConfig>().IsEnabled;
        await WithServices(new TargetIntro(match)).Show(isAimingTutorial);
        if (!isAimingTutorial)
        {
            hud.View?.InstantiateTutorialAngle();
            return;
        }
        var lesson = aiming.Activate(match.Player, WhilePlayed);
        lesson.Forget();
        // after the tutorial the player may shoot again at once
        while (!lesson.IsCompleted && await Rounds.ExecutePlayerTurn() && !lesson.IsCompleted && !match.Enemy.IsDead)
            await Rounds.ExecuteEnemyTurn();
    }
}
