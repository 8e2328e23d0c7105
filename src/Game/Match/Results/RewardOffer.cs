using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Match.Results;

/// <summary>A reward on a result screen.</summary>
/// <param name="Multiplier">The multiplier offered for a rewarded video; 1 for none.</param>
/// <param name="Boost">The multiplier that is already applied; 1 for none.</param>
public sealed record RewardOffer(ItemReward Reward, float Multiplier = 1, float Boost = 1);
