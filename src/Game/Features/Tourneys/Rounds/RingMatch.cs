using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Obstacles;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Match executor of a round of the Ring Cup.</summary>
public sealed class RingMatch : TourneyMatch<RankedManager>
{
    private const float HealthMultiplier = 1.5f; // so that a single lucky shot does not decide a round

    [Inject] private readonly RingTourney tourney = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;

    public RingMatch(MatchTemplate.Duel duel) : base(duel) => duel.Enemy.Object.Components.Add(new ObstacleTransparencyController { Shooter = duel.Player });

    protected override Task Prepare(MatchGameplayDependencies match)
    {
        foreach (var fighter in new Character[] { match.Player, match.Enemy }) fighter.SetHealth(fighter.GetHealthData().Max * HealthMultiplier);
        return Task.CompletedTask;
    }

    /// <summary>A tourney is reported as one match, which starts with the first round.</summary>
    protected override void ReportStart()
    {
        if (!Tourney.HasEliminatedMembers) analytics.StartLevel(tourney.LevelName);
    }

    protected override Func<Task> Settle(MatchGameplayDependencies match) =>
        WithServices(new RingRoundEnd(match, WithServices(new RingPayment(match)), WithServices(new OtherDuelsEnd(match, Tourney)))).Settle();
}
