using Farshot.Engine.Assets;
using Farshot.Game.Items;
using Farshot.Game.Items.Economy;
using Newtonsoft.Json;

namespace Farshot.Game.Shop;

/// <summary>Table of all offers by id, and the lists in which they are sold: assets/data/offers.json.</summary>
public sealed class OffersTable
{
    public Dictionary<string, Row> Offers { get; init; } = [];
    public Dictionary<string, IReadOnlyList<string>> Lists { get; init; } = [];

    public static OffersTable Load() => JsonConvert.DeserializeObject<OffersTable>(
        File.ReadAllText(AssetFolder.PathOf("data/offers.json")), new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error })!;

    public sealed record Row
    {
        /// <summary>See <see cref="OfferTypeAttribute"/>; null for the permanent goods of the store.</summary>
        public string? Kind { get; init; }

        /// <summary>Can be taken once by each player.</summary>
        public bool IsOnce { get; init; }

        public ItemsSet Set { get; init; }

        /// <summary>Localization keys.</summary>
        public string Name { get; init; } = "";
        public string Badge { get; init; } = "";

        /// <summary>The id of an icon; null for that of the first reward.</summary>
        public string? Picture { get; init; }

        /// <summary>An item and its amount, which may be a formula that scales with the player's progress.</summary>
        public Dictionary<string, string> Price { get; init; } = [];

        /// <summary>Items, currencies and chests, the most important one first.</summary>
        public Dictionary<string, string> Gives { get; init; } = [];

        /// <summary>The offer's id in <see cref="NewEconomyOffersRemoteConfig"/>, which has the price or the reward that is missing here.</summary>
        public string Economy { get; init; } = "";

        /// <summary>The id of the offer that is granted in addition on the first purchase.</summary>
        public string? FirstTime { get; init; }

        public bool MaxTriggerActive { get; init; }
        public int MaxTriggerCount { get; init; }
        public int LastTriggerThreshold { get; init; }
    }
}
