using Farshot.Game.Combat;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Match.Difficulty;

/// <summary>
/// Adaptive difficulty of the ladder: easier opponents after several defeats in the same match, harder ones after wins in a row.
/// Tuned by <see cref="LevelDifficultyConfig"/>.
/// </summary>
public sealed class LevelDifficultyService(DatabaseManager database, IGameplayManager games, ITournamentsManager ladder, MatchDifficultyConfig tuning,
    RemoteConfigsManager configs)
    : TypedSaveManager<LevelDifficultyData>(database)
{
    private const int FormByWin = 1;
    private const int FormByQuickWin = 2;
    private const int FormByDefeat = -2;

    protected override string Key => "LevelDifficulty";

    public int CurrentFailCounter => Config.IsEnabled && IsSameMatch ? SaveData.FailCounter : 0;

    private LevelDifficultyConfig Config => configs.Get<LevelDifficultyConfig>();

    private LevelDifficultyConfig.LevelRangeEntry? Range => Config.ResolveRange(games.GlobalGamesWon);

    private IReadOnlyList<int> GainsByForm => Range?.HitChanceByForm ?? [];

    /// <summary>Whether the recorded defeats are those of the present match; each win leads to another one.</summary>
    private bool IsSameMatch => SaveData.Level == games.GlobalGamesWon;

    /// <summary>Growth of the next opponent's hit chance with each miss, as a share of it.</summary>
    public float GetCurrentMissMultiplier()
    {
        if (!Config.IsEnabled) return ladder.TemporaryLevelInfo?.MissHitChanceMultiplier ?? tuning.MissHitChanceMultiplier;
        var sequence = Range?.MissHitChanceMultiplierSequence ?? [];
        return sequence.Count == 0 ? tuning.MissHitChanceMultiplier : sequence[Math.Clamp(IsSameMatch ? SaveData.MultiplierIndex : 0, 0, sequence.Count - 1)];
    }

    /// <summary>The hit chance of the next opponent, in per cent.</summary>
    /// <param name="own">The hit chance of an opponent at the player's level.</param>
    public int GetHitChance(int own) => own + ByForm(GainsByForm);

    /// <summary>The combat power of the next opponent.</summary>
    /// <param name="own">The power of an opponent at the player's level.</param>
    public int GetPower(float own) => (int)MathF.Round(own * (100 + ByForm(Range?.PowerByForm ?? [])) / 100);

    /// <summary>Records a win on the ladder and clears the defeats.</summary>
    public void RecordSuccess()
    {
        if (!Config.IsEnabled) return;
        StartMatch();
        var gain = games.ShotsOfLastWin <= Range?.ShotsOfQuickWin ? FormByQuickWin : FormByWin;
        ChangeForm(games.GlobalGamesWon == 1 ? gain - 1 : gain); // one or two lucky hits defeat the very first opponent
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
        ChangeForm(FormByDefeat);
        Save();
    }

    private void StartMatch() => (SaveData.Level, SaveData.FailCounter, SaveData.MultiplierIndex) = (games.GlobalGamesWon, 0, 0);

    private int ByForm(IReadOnlyList<int> gains) => Config.IsEnabled && gains.Count > 0 ? gains[Math.Clamp(SaveData.Form, 0, gains.Count - 1)] : 0;

    private void ChangeForm(int change) => SaveData.Form = Math.Clamp(SaveData.Form + change, 0, Math.Max(0, GainsByForm.Count - 1));
}
