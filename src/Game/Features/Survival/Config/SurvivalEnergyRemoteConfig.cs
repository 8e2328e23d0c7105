using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>Served settings of the energy that matches cost: limits, regeneration and packs.</summary>
public sealed record SurvivalEnergyRemoteConfig
{
    /// <summary>Limit of the regeneration.</summary>
    public int Max { get; init => field = RangeValidation.Within(value, 1, int.MaxValue, field); } = 8;

    /// <summary>Price of one match.</summary>
    public int EntryCost { get; init => field = RangeValidation.Within(value, 0, int.MaxValue, field); } = 4;

    /// <summary>Seconds between two regeneration steps, and the energy of each step.</summary>
    public int RegenDelay { get; init => field = RangeValidation.Within(value, 1, int.MaxValue, field); } = 3600;
    public int RegenAmount { get; init => field = RangeValidation.Within(value, 0, int.MaxValue, field); } = 4;

    /// <summary>Energy for a rewarded video, and the seconds until the next one.</summary>
    public int RvAmount { get; init => field = RangeValidation.Within(value, 0, int.MaxValue, field); } = 4;
    public int RvDelaySeconds { get; init => field = RangeValidation.Within(value, 0, int.MaxValue, field); } = 14_400;

    public IReadOnlyList<SurvivalEnergyPackInfo> PackInfos { get; init; } = [new("a", 12), new("b", 32), new("c", 60)];
}

/// <summary>Energy pack in the shop.</summary>
[JsonObject(ItemRequired = Required.Always)]
public sealed record SurvivalEnergyPackInfo(string PackId, int PackEnergyValue);

public sealed class SurvivalEnergyRemoteConfigStorage : RemoteConfigsStorage<SurvivalEnergyRemoteConfig>
{
    protected override string FallbackConfig => "{}";
}
