using Farshot.Engine.Assets;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Chests;

/// <summary>The table of all chest types: assets/data/chests.json.</summary>
public sealed class CasesConfig
{
    /// <summary>Chests that are sold or given away.</summary>
    public IReadOnlyList<PurchasedChestConfig> Purchased { get; init; } = [];

    /// <summary>Chests that are earned by winning.</summary>
    public IReadOnlyList<CaseConfig> Earned { get; init; } = [];

    /// <summary>Rarities of the drop tables, in ascending order.</summary>
    public IReadOnlyList<string> OrderedRarity { get; init; } = [];

    [JsonIgnore] public IEnumerable<CaseConfig> CasesConfigs => Purchased.Concat(Earned);

    public static CasesConfig Load() => JsonConvert.DeserializeObject<CasesConfig>(
        File.ReadAllText(AssetFolder.PathOf("data/chests.json")), new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error })!;

    public CaseConfig? GetCaseConfig(string id) => CasesConfigs.FirstOrDefault(chest => chest.Id == id);

    public bool IsCase(string id) => GetCaseConfig(id) is not null;
}
