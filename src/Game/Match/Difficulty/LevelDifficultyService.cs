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
    : TypedSaveManager<LevelDifficultyData>(database)
{
    protected override string Key => "LevelDifficulty";

    public int CurrentFailCounter => Config.IsEnabled && IsSameMatch ? SaveData.FailCounter : 0;

    private LevelDifficultyConfig Config => configs.Get<LevelDifficultyConfig>();

    private LevelDifficultyConfig.LevelRangeEntry? Range => Config.ResolveRange(games.GlobalGamesWon);

    /// <summary>Whether the recorded defeats are those of the present match; each win leads to another one.</summary>
    private bool IsSameMatch => SaveData.Level == games.GlobalGamesWon;

    /// <summary>Growth of the next opponent's hit chance with each miss, as a share of it.</summary>
    public float GetCurrentMissMultiplier()
    {
        if (!Config.IsEnabled) return ladder.TemporaryLevelInfo?.MissHitChanceMultiplier ?? tuning.MissHitChanceMultiplier;
        var sequence = Range?.MissHitChanceMultiplierSequence ?? [];
        return sequence.Count == 0 ? tuning.MissHitChanceMultiplier : sequence[Math.Clamp(IsSameMatch ? SaveData.MultiplierIndex : 0, 0, sequence.Count - 1)];
    }

    /// <summary>Records a win on the ladder and clears the defeats.</summary>
    public void RecordSuccess()
    {
        if (!Config.IsEnabled) return;
        StartMatch();
        Save();
    }

    /// <summary>Records a defeat on the ladder.</summary>
    public void RecordFailure()
    {
        if (!Config.IsEnabled) return;
        if (!IsSameMatch) StartMatch();
        SaveData.FailCounter++;
        if (Range is { } range && SaveData.FailCounter >= range.FailCountThreshold && SaveData.MultiplierIndex < range.MissHitChanceMultiplierSequence.Count - 1)
            SaveData.MultiplierIndex++;
        Save();
    }

    private void StartMatch() => (SaveData.Level, SaveData.FailCounter, SaveData.MultiplierIndex) = (games.GlobalGamesWon, 0, 0);
}
