using Farshot.Game.Config.Remote;
using Farshot.Game.Events;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>The race for the boost, which begins anew again and again. Times are in seconds.</summary>
public sealed class WorldClashBoostConfig
{
    /// <summary>Multiplies what the boosted team scores.</summary>
    public float BaseBoostModifier { get; set => field = Accept.Within(value, 1, 10, field); } = 2;

    /// <summary>The team that has scored so much in a race wins it at once.</summary>
    public int BoostPointsPool { get; set => field = Accept.Within(value, 1, int.MaxValue, field); } = 640_000;

    /// <summary>A race lasts so long at most.</summary>
    public int BoostScoreTimer { get; set => field = Accept.Within(value, 60, 1_000_000, field); } = 3600;

    /// <summary>The boost lasts so long, and longer when the race was short.</summary>
    public int BoostActiveTimer { get; set => field = Accept.Within(value, 60, 1_000_000, field); } = 3600;
}

public sealed class WorldClashBoostConfigsStorage : RemoteConfigsStorage<WorldClashBoostConfig>
{
    protected override string FallbackConfig => "{}";
}
