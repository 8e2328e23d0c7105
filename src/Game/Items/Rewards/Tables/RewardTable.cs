using Farshot.Game.Core;

namespace Farshot.Game.Items.Rewards.Tables;

/// <summary>
/// What a chest or an offer can hold, as settings write it: parts, each behind a formula that says for whom it counts. A part
/// counts where the formula is 1, or where there is none.
/// </summary>
public sealed class RewardTable : List<SerializableKeyValuePair<string, CurrenciesReward[]>>
{
    /// <summary>Nothing can be drawn from it, whoever draws.</summary>
    public bool IsEmpty => TrueForAll(static part => Array.TrueForAll(part.Value, static reward => reward.TypeWeights.Count == 0));
}
