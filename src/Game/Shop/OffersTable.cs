using Farshot.Engine.Assets;
using Farshot.Game.Items;
using Newtonsoft.Json;

namespace Farshot.Game.Shop;

/// <summary>All offers as they are authored, by id, and the lists in which they are sold: assets/data/offers.json.</summary>
public sealed class OffersTable
{
    public Dictionary<string, Row> Offers { get; init; } = [];
    public Dictionary<string, IReadOnlyList<string>> Lists { get; init; } = [];

    public static OffersTable Load() => JsonConvert.DeserializeObject<OffersTable>(
        File.ReadAllText(AssetFolder.PathOf("data/offers.json")), new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error })!;

    public sealed record Row
    {
        /// <summary>See <see cref="OfferTypeAttribute"/>; goods that always lie in the store have none.</summary>
        public string? Kind { get; init; }

        /// <summary>Every player has it once.</summary>
        public bool IsOnce { get; init; }

        public ItemsSet Set { get; init; }

        /// <summary>Keys of texts.</summary>
        public string Name { get; init; } = "";
        public string Badge { get; init; } = "";

        /// <summary>An icon; without one it looks like what it gives.</summary>
        public string? Picture { get; init; }

        /// <summary>An item and how much of it; formulas grow with the player.</summary>
        public Dictionary<string, string> Price { get; init; } = [];

        /// <summary>Items, currencies and chests, the most important one first.</summary>
        public Dictionary<string, string> Gives { get; init; } = [];

        /// <summary>What served settings call it: they may change its price and what it gives.</summary>
        public string Economy { get; init; } = "";

        /// <summary>The offer that comes on top the first time this one is bought.</summary>
        public string? FirstTime { get; init; }

        public bool MaxTriggerActive { get; init; }
        public int MaxTriggerCount { get; init; }
        public int LastTriggerThreshold { get; init; }
    }
}
