using Farshot.Game.Core;

namespace Farshot.Game.Items.Rewards.Tables;

/// <summary>
/// Reward table of a chest or an offer, as written in settings: parts with a formula as their condition. A part applies when its
/// formula is 1 or missing.
/// </summary>
public sealed class RewardTable : List<SerializableKeyValuePair<string, CurrenciesReward[]>>
{
    /// <summary>Whether the table gives nothing to any player.</summary>
    public bool IsEmpty => TrueForAll(static part => Array.TrueForAll(part.Value, static reward => reward.TypeWeights.Count == 0));

    /// <summary>Whether two draws can have different results.</summary>
    public bool IsRandom => Exists(static part => Array.Exists(part.Value, static reward =>
        reward.TypeWeights.Count > 1 || reward.UniqueQuantityWeights.Count > 1 || reward.TypeWeights.Any(static type => type.Key.IsKind)));
}
