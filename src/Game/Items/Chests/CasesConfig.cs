using Farshot.Engine.Assets;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Chests;

/// <summary>All chests there are: assets/data/chests.json.</summary>
public sealed class CasesConfig
{
    public IReadOnlyList<CaseConfig> CasesConfigs { get; init; } = [];

    public static CasesConfig Load() => JsonConvert.DeserializeObject<CasesConfig>(
        File.ReadAllText(AssetFolder.PathOf("data/chests.json")), new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error })!;

    public CaseConfig? GetCaseConfig(string id) => CasesConfigs.FirstOrDefault(chest => chest.Id == id);

    public bool IsCase(string id) => GetCaseConfig(id) is not null;
}
