using Farshot.Game.Items;
using Farshot.Game.Match.Feats;

namespace Farshot.Game.Match.Results;

/// <summary>Result of a won match. All rewards are already granted.</summary>
/// <param name="Winner">The player's equipment in the match.</param>
/// <param name="Feats">The money earned by feats, which is included in the money among the rewards.</param>
public sealed record WinResult(IReadOnlyList<RewardOffer> Rewards, BattleItemsSet Winner, IReadOnlyList<FeatRewardEntry> Feats)
{
    /// <summary>In the tutorial no rewards are shown, and a click anywhere continues.</summary>
    public bool IsTutorial { get; init; }
}
