using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards.Tables;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Economy;

/// <summary>Prices of chests and contents of money packs in the store: the rows of assets/data/offers.json that name an economy.</summary>
public sealed record NewEconomyOffersRemoteConfig : JsonRemoteConfig
{
    private static readonly Lazy<IReadOnlyList<OfferReward>> BuiltInRewards =
        new(static () => JsonConvert.DeserializeObject<NewEconomyOffersRemoteConfig>(new NewEconomyOffersRemoteConfig().BuiltInJsonText)!.OfferRewards);

    public override string MinVersion => "0.55.0.0";

    public override string BuiltInJsonText => $$"""
        {
          "D": false, "E": 0, "F": 0,
          "A": [
            { "A": "money_rv", "_R": {{Money(2)}} },
            { "A": "money_2clc", "_R": {{Money(5)}} },
            { "A": "money_5clc", "_R": {{Money(36)}} },
            { "A": "money_10clc", "_R": {{Money(160)}} },
            { "A": "money_15clc", "_R": {{Money(600)}} },
            { "A": "money_25clc", "_R": {{Money(1200)}} },
            { "A": "silver_chest_shop", "_P": { "A": 2, "B": 100 } },
            { "A": "gold_chest_shop", "_P": { "A": 2, "B": 180 } },
            { "A": "super_chest_shop", "_P": { "A": 2, "B": 700 } }
          ]
        }
        """;

    /// <summary>The built-in rewards, unless others are served.</summary>
    [JsonProperty("A", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public IReadOnlyList<OfferReward> OfferRewards { get => field ?? BuiltInRewards.Value; init; }

    /// <summary>The settings of an offer: the served ones, then the built-in ones for what those leave out.</summary>
    public IEnumerable<OfferReward> GetSettings(string offerId) => OfferRewards.Concat(BuiltInRewards.Value).Where(offer => offer.OfferID == offerId);

    /// <summary>Chests are sold neither for gems nor for other items.</summary>
    [JsonProperty("C")] public bool IsHardCurrencyChestProhibited { get; init; }

    // Gems for a rewarded video. Below 1, the offer's own amount counts.
    [JsonProperty("D")] public bool IsGemPackEnabled { get; init; }
    [JsonProperty("E")] public int RvGemPackGemAmount { get; init; }
    [JsonProperty("F")] public int RvGemPackCooldownMinutes { get; init; }

    /// <summary>An amount of money, as a multiple of a match's income.</summary>
    private static string Money(int matches) => $$"""
        [{ "K": "IIF({lvl}>0,'1','0')", "V": [{ "C": false, "A": [{ "K": 1, "V": 1 }], "B": [{ "K": 1, "V": { "K": 1, "V": "({clc}*{{matches}})" } }] }] }]
        """;

    public sealed record OfferReward
    {
        [JsonProperty("A")] public string OfferID { get; init; } = "";
        [JsonProperty("_P")] public PriceConfig? Price { get; init; }

        /// <summary>Null when the row of the offer says what it gives.</summary>
        [JsonProperty("_R")]
        public RewardTable? Reward
        {
            get;
            init => field = value?.IsEmpty is true ? throw new ArgumentException($"The offer {OfferID} gives nothing.") : value;
        }
    }

    /// <summary>A price: an amount of an item, or a product that is paid with real money.</summary>
    public sealed record PriceConfig
    {
        [JsonProperty("A")] public InventoryType ItemDataId { get; init; }
        [JsonProperty("B")] public int Amount { get; init; }
        [JsonProperty("C")] public string? InAppId { get; init; }
        [JsonProperty("D")] public string? ItemType { get; init; }
        [JsonProperty("E")] public string? CartType { get; init; }
    }
}
