using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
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
    [Inject] private readonly EventsManager events = null!;

    private readonly SurvivalRoundReports reports;
    private readonly MatchTemplate.Duel duel;

    public SurvivalMatch(MatchTemplate.Duel duel) : base(duel)
    {
        this.duel = duel;
        reports = new(duel.Player.Object.Add(new DamageCounterHandler()), duel.Enemy.Object.Add(new DamageCounterHandler()));
        WoundAnchors.AddTo(duel.Enemy);
    }

    protected override bool IsPlayersFirstTurn => Tourney.IsPlayersFirstTurn;

    protected override void OnEnable()
    {
        base.OnEnable();
        events.Subscribe<DamageMadeEvent>(Remember);
    }

    protected override void OnDisable()
    {
        events.Unsubscribe<DamageMadeEvent>(Remember);
        base.OnDisable();
    }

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

    /// <summary>Saves a projectile that sticks in the player for the next rounds. In a long round it makes room for another one before the end.</summary>
    private void Remember(DamageMadeEvent hit)
    {
        if (hit.Receiver.Live?.Attributable != duel.Player || hit.DamageData.GetAttribute<DynamicsTag, CollisionPointAttribute>()?.Value is not { } wound) return;
        if (duel.Enemy.GetAttribute<EquipmentsTag, WeaponAttribute>() is not { } weapon) return;
        Tourney.CacheProjectile(weapon.Value, new(wound.Object.Parent!.Name, wound.Position, Turn.AnglesOf(wound.Rotation)));
    }
}
