using Farshot.Game.Config.Remote;
using Farshot.Game.Events;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>How many there are in a team, and how good they are.</summary>
public sealed class WorldClashTeamConfig
{
    private const int FewestBots = 20;
    private const int MostBots = 309; // in both teams together no more than there are people

    /// <summary>What the best rival of the larger team has in the end.</summary>
    public int BaseBotsScoreMax { get; set => field = Accept.Within(value, 1000, 5_000_000, field); } = 300_000;

    public int BotsNumMin { get; set => field = Accept.Within(value, FewestBots, MostBots, field); } = 260;

    /// <summary>There are always fewer.</summary>
    public int BotsNumMax { get; set => field = Accept.Within(value, FewestBots, MostBots + 1, field); } = 310;
}

public sealed class WorldClashTeamConfigsStorage : RemoteConfigsStorage<WorldClashTeamConfig>
{
    protected override string FallbackConfig => "{}";
}
