using Farshot.Game.Config.Remote;
using Farshot.Game.Events;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>Served settings of the simulated teams: number of members and their scores.</summary>
public sealed record WorldClashTeamConfig
{
    private const int HighestScore = 5_000_000;
    private const int FewestBots = 20;
    private const int MostBots = 309; // both teams together must not need more than the available persons

    /// <summary>Final score of the best rival in the larger team, before <see cref="BotsScoreGrowth"/> is applied.</summary>
    public int BaseBotsScoreMax { get; init => field = RangeValidation.Within(value, 1000, HighestScore, field); } = 430_000;

    /// <summary>
    /// Growth of the rivals' scores with the player's wins. League points are damage, which grows with the player's opponents: the best rivals
    /// correspond to some twenty duels a week and a few cups.
    /// </summary>
    public IReadOnlyList<ScoreStep> BotsScoreGrowth { get; init; } =
    [
        new(0, 0.15f), new(40, 0.4f), new(60, 0.65f), new(80, 1.1f), new(100, 1.6f),
        new(130, 2.2f), new(160, 3), new(220, 4.2f), new(300, 6), new(400, 7.5f),
    ];

    public int BotsNumMin { get; init => field = RangeValidation.Within(value, FewestBots, MostBots, field); } = 260;

    /// <summary>Exclusive upper limit.</summary>
    public int BotsNumMax { get; init => field = RangeValidation.Within(value, FewestBots, MostBots + 1, field); } = 310;

    public int BestScoreAt(int wins)
    {
        var growth = BotsScoreGrowth.LastOrDefault(step => step.FromWins <= wins)?.Factor ?? 1;
        return (int)Math.Clamp(BaseBotsScoreMax * growth, 1000, HighestScore);
    }

    /// <param name="Factor">Multiplies the scores of all rivals from this number of wins on.</param>
    public sealed record ScoreStep(int FromWins, float Factor);
}

public sealed class WorldClashTeamConfigsStorage : RemoteConfigsStorage<WorldClashTeamConfig>
{
    protected override string FallbackConfig => "{}";
}
