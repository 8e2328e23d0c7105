using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>Served settings of the simulated teams: number of members and their scores.</summary>
public sealed record WorldClashTeamConfig
{
    /// <summary>Final score of the last rival.</summary>
    public const int LowestScore = 279;

    private const int HighestScore = 5_000_000;
    private const int FewestBots = 20;
    private const int MostBots = 309; // both teams together must not need more than the available persons

    /// <summary>Final score of the best rival in the larger team, before <see cref="BotsScoreGrowth"/> is applied.</summary>
    public int BaseBotsScoreMax { get; init => field = RangeValidation.Within(value, LowestScore, HighestScore, field); } = 2_795_010;

    /// <summary>
    /// Growth of the rivals' scores with the player's wins: league points are damage, which grows with the player's opponents. Without it, the
    /// rivals are the same for everybody.
    /// </summary>
    public IReadOnlyList<ScoreStep> BotsScoreGrowth { get; init; } = [];

    public int BotsNumMin { get; init => field = RangeValidation.Within(value, FewestBots, MostBots, field); } = 260;

    /// <summary>Exclusive upper limit.</summary>
    public int BotsNumMax { get; init => field = RangeValidation.Within(value, FewestBots, MostBots + 1, field); } = 310;

    public int BestScoreAt(int wins)
    {
        var growth = BotsScoreGrowth.LastOrDefault(step => step.FromWins <= wins)?.Factor ?? 1;
        return (int)Math.Clamp(BaseBotsScoreMax * growth, LowestScore, HighestScore);
    }

    /// <param name="Factor">Multiplies the scores of all rivals from this number of wins on.</param>
    public sealed record ScoreStep(int FromWins, float Factor);
}

public sealed class WorldClashTeamConfigsStorage : RemoteConfigsStorage<WorldClashTeamConfig>
{
    protected override string FallbackConfig => "{}";
}
