using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Remote;
using Farshot.Game.Items.Rewards.Tables;

namespace Farshot.Game.Items.Chests;

/// <summary>Drop rates of a chest's cards, calculated from the reward table that its contents are drawn from.</summary>
public sealed class ChestOdds(CasesConfig chests, RemoteConfigsManager configs, RewardRoller roller, ItemsManager items)
{
    /// <param name="Share">The share of the cards with this rarity, from 0 to 1.</param>
    /// <param name="Items">Ids of the items that such a card can be.</param>
    /// <param name="IsEven">Whether all of the items are equally likely.</param>
    public sealed record Odds(RarityType Rarity, double Share, IReadOnlyList<string> Items, bool IsEven);

    public int CountCards(string chestId) => CardsOf(chestId) is { Count: > 0 } cards
        ? (int)Math.Round(cards.Sum(static card => card.Amount)) : chests.GetCaseConfig(chestId)?.Cards ?? 0;

    /// <summary>One entry for each rarity that the player can find at the moment, in ascending order.</summary>
    public IReadOnlyList<Odds> GetOdds(string chestId)
    {
        var cards = CardsOf(chestId);
        var total = cards.Sum(static card => card.Amount);
        return
        [
            .. from card in cards
               group card by items.GetRarity(card.Kind) into same
               orderby same.Key
               let pools = same.Select(static card => card.Kind).Distinct().Select(ItemsOf).ToList()
               select new Odds(same.Key, same.Sum(static card => card.Amount) / total, [.. pools.SelectMany(static pool => pool).Distinct()], pools.Count == 1),
        ];
    }

    /// <summary>The best rarity that the player can find in a chest; unknown for a chest without cards.</summary>
    public RarityType GetBestRarity(string chestId) => CardsOf(chestId).Select(card => items.GetRarity(card.Kind)).DefaultIfEmpty().Max();

    /// <summary>Average number of cards of each kind in a chest.</summary>
    private List<(InventoryType Kind, double Amount)> CardsOf(string chestId) =>
    [
        .. from part in roller.GetParts(configs.Get<ChestsRemoteConfigs>().TableOf(chestId))
           let draws = part.UniqueQuantityWeights.FirstOrDefault()?.Value ?? 0
           let total = part.TypeWeights.Sum(static type => (double)type.Value.Key)
           from type in part.TypeWeights
           where draws > 0 && type.Value.Key > 0 && ItemsOf(type.Key).Count > 0
           select (type.Key, draws * type.Value.Key / total),
    ];

    /// <summary>The equipment of a kind, or the single item with this number; empty for currencies.</summary>
    private List<string> ItemsOf(InventoryType type) =>
        items.GetRarity(type) is RarityType.Unknown ? []
        : [.. (type.IsKind ? configs.Get<ActiveItemRemoteConfig>().PoolOf(type) : [type]).Select(items.GetItemId).OfType<string>()];
}
