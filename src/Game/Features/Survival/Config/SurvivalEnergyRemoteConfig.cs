using Farshot.Game.Config.Remote;
using Farshot.Game.Events;

namespace Farshot.Game.Features.Survival.Config;

/// <summary>The energy that matches cost, and how it comes back.</summary>
public sealed class SurvivalEnergyRemoteConfig
{
    /// <summary>By itself it comes back up to here.</summary>
    public int Max { get; set => field = Accept.Within(value, 1, 20, field); } = 8;

    /// <summary>For one match.</summary>
    public int EntryCost { get; set => field = Accept.Within(value, 0, 1000, field); } = 4;

    /// <summary>So many seconds bring so much of it.</summary>
    public int RegenDelay { get; set => field = Accept.Within(value, 1, 10_000_000, field); } = 3600;
    public int RegenAmount { get; set => field = Accept.Within(value, 1, 1000, field); } = 4;

    /// <summary>So much comes for a video, and so many seconds later again.</summary>
    public int RvAmount { get; set => field = Accept.Within(value, 1, 1000, field); } = 4;
    public int RvDelaySeconds { get; set => field = Accept.Within(value, 1, 10_000_000, field); } = 14_400;

    public IReadOnlyList<SurvivalEnergyPackInfo> PackInfos { get; set; } = [new("a", 12), new("b", 32), new("c", 60)];
}

/// <summary>A pack for sale.</summary>
public sealed record SurvivalEnergyPackInfo(string PackId, int PackEnergyValue);

public sealed class SurvivalEnergyRemoteConfigStorage : RemoteConfigsStorage<SurvivalEnergyRemoteConfig>
{
    protected override string FallbackConfig => "{}";
}
