using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Served settings of the chests that are sold for keys.</summary>
public sealed record SurvivalShopConfig
{
    public IReadOnlyList<SrvShopSetup> Setups { get; init; } = [new("SrvCase1", 250), new("SrvCase2", 500), new("SrvCase3", 1000)];
}

[JsonObject(ItemRequired = Required.Always)]
public sealed record SrvShopSetup(string CaseId, int KeyPrice);

public sealed class SurvivalShopConfigStorage : RemoteConfigsStorage<SurvivalShopConfig>
{
    protected override string FallbackConfig => "{}";
}
