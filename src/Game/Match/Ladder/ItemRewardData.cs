/*
 * Carries a reward from JSON with one-letter keys to an ItemReward. Read drops null rows, blank
 * ids and amounts below 1, so a row without "c" gives nothing, as its Amount stays 0.
 */
using Farshot.Game.Items.Rewards;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>A reward as written in settings.</summary>
public sealed record ItemRewardData
{
    [JsonProperty("a")] public bool IsRestorable { get; init; }
    [JsonProperty("b")] public string? ItemId { get; init; }
    [JsonProperty("c")] public int Amount { get; init; }

    /// <summary>Converts the rewards and skips empty ones.</summary>
    public static IReadOnlyList<ItemReward> Read(IEnumerable<ItemRewardData?> rewards) =>
        [.. rewards.Where(static reward => !string.IsNullOrWhiteSpace(reward?.ItemId) && reward.Amount > 0)
            .Select(static reward => new ItemReward(reward!.ItemId!, reward.Amount, reward.IsRestorable))];
}
