/*
 * ActionFeatsController runs through this list after a shot, keeps the enabled feats whose
 * conditions hold, and sorts them by rarity. That sort is stable, so feats of equal rarity keep
 * the order given here. The conditions store nothing about a match themselves; they read and
 * change ActionGameStatistics, so one catalogue serves successive matches.
 */
using Farshot.Game.Core;
using static Farshot.Game.Core.ActionEpicLevel;
using static Farshot.Game.Core.ActionFeat;
using static Farshot.Game.Match.Feats.DamageBodyPart;

namespace Farshot.Game.Match.Feats;

/// <summary>
/// Catalogue of all feats, in order of evaluation. Conditions that consume something come last in their feat, and those that
/// could also be met after a miss are preceded by a hit condition.
/// </summary>
public sealed class ActionFeatsHolder
{
    /// <summary>
    /// ExactNumber makes a feat fire at one point of a streak: Shooter at 2 hits, PrecisionStrike
    /// at 3, Marksman at 5, and none of them at 4 or 6. Successive hits on head or eyes likewise
    /// give Pinhead, DoubleHeadshot and SkullCrusher in turn. The leading
    /// ConsecutiveHitsRequirement matters because health and moved distance outlast a miss, which
    /// would otherwise achieve ThrowDown or Underdog. HealthPercentLeft excludes its upper bound,
    /// so Underdog needs less than 30 per cent.
    /// </summary>
    public IReadOnlyList<ActionFeatData> ActionFeats { get; } =
    [
        new(FirstBlood, Cool, new FirstMatchHitRequirement()),
        new(Shooter, Cool, new ConsecutiveHitsRequirement(2, ExactNumber: true)),
        new(Crippled, Cool, new BodyPartHitRequirement(Legs)),
        new(FeetHit, Cool, new BodyPartHitRequirement(Feet)),
        new(AngelKiller, Cool, new HitTargetRequirement(ActionFeatsController.Angel)),
        new(ThrowDown, Cool, new ConsecutiveHitsRequirement(1), new EnemyMovedRequirement(3)),
        new(RevengeHit, Cool, new LastPlayerHitPartRequirement(Head), new BodyPartHitRequirement(Head)),

        new(Stun, Great, new StunRequirement()),
        new(KneeHit, Great, new BodyPartHitRequirement(Knees)),
        new(PrecisionStrike, Great, new ConsecutiveHitsRequirement(3, ExactNumber: true)),
        new(DamageDealer, Great, new DamageDealtRequirement(30, InPercent: true)),
        new(Pinhead, Great, new BodyPartHitRequirement(Head, Eyes) { ExactNumber = true }),
        new(HeartBreaker, Great, new BodyPartHitRequirement(Heart)),
        new(Underdog, Great, new ConsecutiveHitsRequirement(1), new HealthPercentLeft(1, 30), new SingleUseRequirement(Underdog)),
        new(Berserk, Great, new ConsecutiveHitsRequirement(2), new HealthPercentLeft(1, 50), new SingleUseRequirement(Berserk)),
        new(Sidewinder, Great, new ConsecutiveHitsRequirement(1), new MultiHitRequirement(3, ExactNumber: true), new DamageReceivedRequirement(0, IsLessOrEqual: true)),

        new(Survivor, Epic, new EndMatchRequirement(Victory: true), new HealthPercentLeft(0, 15)),
        new(FlawlessKill, Epic, new FlawlessVictoryRequirement()),
        new(DoubleHeadshot, Epic, new BodyPartHitRequirement(Head, Eyes) { Times = 2, ExactNumber = true }),
        new(Assassination, Epic, new OneShotKillRequirement()),
        new(Bullseye, Epic, new BodyPartHitRequirement(Eyes)),
        new(SkullCrusher, Epic, new BodyPartHitRequirement(Head, Eyes) { Times = 3, ExactNumber = true }),
        new(Marksman, Epic, new ConsecutiveHitsRequirement(5, ExactNumber: true)),
        new(EyeCandy, Epic, new ConsecutiveHitsRequirement(2), new EyeCandyRequirement()),
        new(Headshot, Epic, new FirstShotHitRequirement(), new BodyPartHitRequirement(Head, Eyes)),
        new(Pusher, Epic, new ConsecutiveHitsRequirement(1), new EnemyMovedRequirement(5)),
    ];

    /// <summary>
    /// Returns the first entry with this name, or null if there is none, which DebugAddFeat reports
    /// as a warning.
    /// </summary>
    public ActionFeatData? Find(ActionFeat feat) => ActionFeats.FirstOrDefault(data => data.ActionFeatName == feat);
}
