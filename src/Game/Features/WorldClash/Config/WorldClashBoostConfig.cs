using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>Served settings of the recurring race for the boost. Times are in seconds.</summary>
public sealed record WorldClashBoostConfig
{
    /// <summary>Factor for the points of the boosted team.</summary>
    public float BaseBoostModifier { get; init => field = RangeValidation.Within(MathF.Max(value, 1), 1, 10, field); } = 2; // below 1 there is no boost

    /// <summary>A team that scores this many points in a race wins it at once.</summary>
    public int BoostPointsPool { get; init => field = RangeValidation.Within(value, 1, int.MaxValue, field); } = 6_000_000;

    /// <summary>Longest duration of a race.</summary>
    public int BoostScoreTimer { get; init => field = RangeValidation.Within(value, 60, 1_000_000, field); } = 3600;

    /// <summary>Duration of the boost. It is longer when the race ended early.</summary>
    public int BoostActiveTimer { get; init => field = RangeValidation.Within(value, 60, 1_000_000, field); } = 3600;
}

public sealed class WorldClashBoostConfigsStorage : RemoteConfigsStorage<WorldClashBoostConfig>
{
    protected override string FallbackConfig => "{}";
}
