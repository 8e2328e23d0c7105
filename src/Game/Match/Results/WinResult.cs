using Farshot.Game.Items;
using Farshot.Game.Match.Feats;

namespace Farshot.Game.Match.Results;

/// <summary>What a won match has brought. All of it has been paid.</summary>
/// <param name="Winner">What the player fought with.</param>
/// <param name="Feats">What feats have earned; their money is part of the money among the rewards.</param>
public sealed record WinResult(IReadOnlyList<RewardOffer> Rewards, BattleItemsSet Winner, IReadOnlyList<FeatRewardEntry> Feats)
{
    /// <summary>Somebody who is only learning: he is shown no rewards, and goes on with a touch anywhere.</summary>
    public bool IsTutorial { get; init; }
}
