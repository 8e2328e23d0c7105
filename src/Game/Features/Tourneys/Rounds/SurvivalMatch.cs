using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Match executor of a survival round: fighters start with the wounds of earlier rounds, and the first shooter is drawn at random.</summary>
public sealed class SurvivalMatch : TourneyMatch<SurvivalRankedManager>
{
    private const int RoundWithVideo = 2;

    [Inject] private readonly SurvivalPillars pillars = null!;
    [Inject] private readonly SurvivalWounds wounds = null!;
    [Inject] private readonly ISurvivalPreview preview = null!;
    [Inject] private readonly IAdvertisementsManager advertisements = null!;
    [Inject] private readonly RandomSource random = null!;

    private readonly SurvivalRoundReports reports;

    public SurvivalMatch(MatchTemplate.Duel duel) : base(duel)
    {
        reports = new(duel.Player.Object.Add(new DamageCounterHandler()), duel.Enemy.Object.Add(new DamageCounterHandler()));
        WoundAnchors.AddTo(duel.Enemy);
    }

    protected override bool IsPlayersFirstTurn => Tourney.IsPlayersFirstTurn;

    protected override void PlaceFighters(MatchGameplayDependencies match)
    {
        pillars.Raise(match.Arena, match.Duel.Pairs);
        Tourney.IsPlayersFirstTurn = random.Range(0f, 1f) < 0.5f;
    }

    protected override async Task Prepare(MatchGameplayDependencies match)
    {
        await wounds.Restore(match.Duel);
        WithServices(reports).Count();
        await preview.Show(match.Player, match.Enemy, WhilePlayed);
        if (Tourney.CurrentRound == RoundWithVideo) advertisements.ShowInterstitial(Constants.AdPlacements.WinSurvivalFsPlacement); // not awaited
    }

    protected override void ReportStart() => reports.SendStart();

    protected override Func<Task> Settle(MatchGameplayDependencies match) =>
        WithServices(new SurvivalRoundEnd(match, reports, WithServices(new OtherDuelsEnd(match, Tourney)))).Settle();
}
