using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Match.Results;

/// <summary>A reward as a result screen shows it.</summary>
/// <param name="Multiplier">What a video makes of it; 1 when none is on offer.</param>
/// <param name="Boost">By how much it was already multiplied; 1 when it was not.</param>
public sealed record RewardOffer(ItemReward Reward, float Multiplier = 1, float Boost = 1);
