using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Match.Difficulty;

/// <summary>
/// Adaptive difficulty of the ladder: easier opponents after several defeats in the same match. Tuned by
/// <see cref="LevelDifficultyConfig"/>.
/// </summary>
public sealed class LevelDifficultyService(DatabaseManager database, IGameplayManager games, ITournamentsManager ladder, MatchDifficultyConfig tuning,
    RemoteConfigsManager configs)
    : TypedSaveManager<LevelDifficultyData>(database), IInitialize
{
    protected override string Key => "LevelDifficulty";

    public int CurrentFailCounter => SaveData.FailCounter;

    private LevelDifficultyConfig Config => configs.Get<LevelDifficultyConfig>();

    private LevelDifficultyConfig.LevelRangeEntry? Range => Config.ResolveRange(games.GlobalGamesWon);

    /// <summary>Forgets the defeats of another match.</summary>
    public void Initialize()
    {
        if (SaveData.Level != games.GlobalGamesWon) StartMatch();
    }

    /// <summary>Growth of the next opponent's hit chance with each miss, as a share of it.</summary>
    public float GetCurrentMissMultiplier()
    {
        if (!Config.IsEnabled) return ladder.TemporaryLevelInfo?.MissHitChanceMultiplier ?? tuning.MissHitChanceMultiplier;
        var sequence = Range?.MissHitChanceMultiplierSequence ?? [];
        return sequence.Count == 0 ? tuning.MissHitChanceMultiplier : sequence[Math.Clamp(SaveData.MultiplierIndex, 0, sequence.Count - 1)];
    }

    /// <summary>Records a win on the ladder and clears the defeats.</summary>
    public void RecordSuccess()
    {
        if (Config.IsEnabled) StartMatch();
    }

    /// <summary>Records a defeat on the ladder.</summary>
    public void RecordFailure()
    {
        if (!Config.IsEnabled) return;
        SaveData.Level = games.GlobalGamesWon;
        SaveData.FailCounter++;
        if (Range is { } range && SaveData.FailCounter >= range.FailCountThreshold && SaveData.MultiplierIndex < range.MissHitChanceMultiplierSequence.Count - 1)
            SaveData.MultiplierIndex++;
        Save();
    }

    private void StartMatch()
    {
        (SaveData.Level, SaveData.FailCounter, SaveData.MultiplierIndex) = (games.GlobalGamesWon, 0, 0);
        Save();
    }
}
