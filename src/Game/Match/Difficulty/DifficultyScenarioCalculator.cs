/*
 * Counts wins and losses through the events of GameplayManager and keeps the counters in
 * Preferences, so they outlive a restart, while CurrentScenario lives in memory. CalculateScenario
 * first tops up the easy matches, then goes through a chain of rules in which the first match
 * decides: guaranteed wins, forced hard matches, easy matches left, calibration, defeats in a row,
 * win rate. The rules read the scenario of the previous match and spend counters as they go, so a
 * calculation is not a plain query: it belongs once before each match.
 */
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;

namespace Farshot.Game.Match.Difficulty;

/// <summary>
/// Adaptive difficulty by win rate: frequent wins bring harder opponents, defeats easier ones. Beginners and players whose
/// equipment has just improved get easier ones too.
/// </summary>
public sealed class DifficultyScenarioCalculator(
    GameplayManager games, MatchDifficultyConfig tuning, InventoryManager inventory, RemoteConfigsManager configs, Preferences preferences,
    RandomSource random) : IInitialize
{
    private const int WinsToForceHardMode = 5;
    private const int WinsToForceInsaneMode = 8;
    private const int RememberedGames = 32; // one bit each

    /// <summary>
    /// Counting a defeat and the next calculation both read this as the scenario of the match just
    /// played. It is None after a start, so IsHard is false until a scenario is set.
    /// </summary>
    public DifficultyScenario CurrentScenario { get; set; }

    private MatchGameplayConfig Config => configs.Get<MatchGameplayConfig>();
    private bool IsGuaranteeWinsFlow => Config.IsWinGuaranteed(games.GlobalGamesWon);
    private bool IsHard => CurrentScenario is DifficultyScenario.HardMode or DifficultyScenario.InsaneMode;

    /// <summary>
    /// Granted easy matches not yet played; each calculation that uses one takes it off.
    /// </summary>
    private int EasyGamesLeft
    {
        get => preferences.Get("Difficulty_EasyGamesLeft", 0);
        set => preferences.Set("Difficulty_EasyGamesLeft", value);
    }

    /// <summary>The value of the player's equipment when easy matches were last granted for it; -1 before that.</summary>
    private int EquipmentLimitValue
    {
        get => preferences.Get("Difficulty_EquipmentLimitValue", -1);
        set => preferences.Set("Difficulty_EquipmentLimitValue", value);
    }

    /// <summary>Matches since the history began or was last reset.</summary>
    private int GamesPlayed
    {
        get => preferences.Get("Difficulty_GamesPlayed", 0);
        set => preferences.Set("Difficulty_GamesPlayed", value);
    }

    /// <summary>Bit field of the last matches: 1 is a win.</summary>
    private int GamesResults
    {
        get => preferences.Get("Difficulty_GamesResults", 0);
        set => preferences.Set("Difficulty_GamesResults", value);
    }

    /// <summary>Defeats by hard opponents since the last win.</summary>
    private int LosesInARow
    {
        get => preferences.Get("Difficulty_LosesInARow", 0);
        set => preferences.Set("Difficulty_LosesInARow", value);
    }

    /// <summary>
    /// Call it once: a second subscription would count every match twice.
    /// </summary>
    public void Initialize()
    {
        games.OnGlobalGamesWonChanged += CountWin;
        games.OnGlobalGamesLoseChanged += CountLoss;
    }

    /// <summary>Calculates the difficulty of the next opponent.</summary>
    public DifficultyScenario CalculateScenario()
    {
        // Both grants must come before the choice, which spends from EasyGamesLeft.
        // CurrentScenario is assigned last because ChooseScenario still needs the previous value.
        TrySetEasyGames();
        CheckEquipment();
        return CurrentScenario = ChooseScenario();
    }

    /// <summary>Clears all results: the next opponent is a normal one.</summary>
    public void Reset()
    {
        // The results and the number of matches must be cleared together, since the number selects
        // the next bit and divides the win rate. EquipmentLimitValue stays, so old equipment earns
        // no second grant.
        GamesPlayed = GamesResults = LosesInARow = EasyGamesLeft = 0;
        CurrentScenario = DifficultyScenario.Normal;
    }

    private DifficultyScenario ChooseScenario()
    {
        // Guaranteed wins come first and leave EasyGamesLeft untouched.
        if (IsGuaranteeWinsFlow) return Choose(DifficultyScenario.EasyMode, "GuaranteeWins");
        if (games.WinRate >= 1 && games.GlobalGamesWon is WinsToForceHardMode or WinsToForceInsaneMode)
        {
            // A forced match takes the place of an easy one if any is left, so the easy run does
            // not grow longer by it.
            EasyGamesLeft = Math.Max(0, EasyGamesLeft - 1);
            return games.GlobalGamesWon == WinsToForceHardMode
                ? Choose(DifficultyScenario.HardMode, "ForceHard") : Choose(DifficultyScenario.InsaneMode, "ForceInsane");
        }
        if (EasyGamesLeft > 0)
        {
            EasyGamesLeft--;
            return Choose(DifficultyScenario.EasyMode, $"EasyMode. Games left: {EasyGamesLeft}");
        }
        // With a calibration of 5, the matches with 0 to 4 results before them are normal.
        if (GamesPlayed < tuning.CalibrationGamesAmount) return Choose(DifficultyScenario.Normal, $"Normal. Games played: {GamesPlayed}");
        // IsHard still refers to the previous match here. The reset also sets GamesPlayed to 0, so
        // calibration starts again after this easy match.
        if (IsHard && LosesInARow >= tuning.LostGamesInARow)
        {
            Reset();
            return Choose(DifficultyScenario.EasyMode, "Lose in a row Reset");
        }
        return ChooseByWinRate();
    }

    private DifficultyScenario ChooseByWinRate()
    {
        // Taken before the possible reset below, so the old rate still decides this match.
        // Calibration has passed, so with a positive CalibrationGamesAmount the divisor is not
        // zero.
        var rate = GetCalibratedWinRate();
        DifficultyLogger.Log($"Temporal win rate: {rate}");
        // A rate at or above the maximum keeps its history, so a strong player goes on meeting
        // hard opponents. The reset also makes CurrentScenario normal, which opens the branch
        // below even after an easy match.
        if (GamesPlayed >= tuning.GamesToResetWinRate && rate < Config.MaxWinRate)
        {
            Reset();
            DifficultyLogger.Log("CalculateScenario. Games played Reset");
        }
        // After an easy match the rate is ignored once and a normal one follows, unless the reset
        // has just happened.
        if (CurrentScenario is not DifficultyScenario.EasyMode)
        {
            if (rate >= Config.MaxWinRate)
            {
                // An insane opponent needs enough wins and a lucky draw, and does not directly
                // follow a normal match.
                var isInsane = games.GlobalGamesWon >= Config.InsaneWinsUnlock && random.Range(0, 101) < Config.InsaneProbability
                    && CurrentScenario is not DifficultyScenario.Normal;
                var harder = isInsane ? DifficultyScenario.InsaneMode : DifficultyScenario.HardMode;
                return Choose(harder, $"Increase difficulty to: {harder}");
            }
            if (rate < Config.MinWinRate)
            {
                // One less, because the match being chosen is already the first easy one: a
                // maximum of 3 leaves 2.
                EasyGamesLeft = Config.MaxEasyGamesAmount - 1;
                return Choose(DifficultyScenario.EasyMode, "Decreased difficulty to easy");
            }
        }
        return Choose(DifficultyScenario.Normal, "Normal");
    }

    private static DifficultyScenario Choose(DifficultyScenario scenario, string reason)
    {
        DifficultyLogger.Log($"CalculateScenario. {reason}");
        return scenario;
    }

    /// <summary>The share of wins among the last matches, from 0 to 1.</summary>
    private float GetCalibratedWinRate() => BitOperations.PopCount((uint)GamesResults) / (float)Math.Min(GamesPlayed, RememberedGames);

    /// <summary>The first matches are easy ones.</summary>
    private void TrySetEasyGames()
    {
        // Wins are counted here, not matches, so defeats prolong the easy start. With an amount of
        // 3 and no wins, 3 are granted; if one of those is won, 2 more follow.
        if (EasyGamesLeft > 0 || games.GlobalGamesWon >= Config.StartEasyGamesAmount) return;
        EasyGamesLeft = Config.StartEasyGamesAmount - games.GlobalGamesWon;
        DifficultyLogger.Log("CalculateScenario. Force easy games.");
    }

    /// <summary>Grants easy matches after the player's equipment has improved.</summary>
    private void CheckEquipment()
    {
        if (games.GlobalGamesWon < Config.WinsToCheckEquipment) return;
        var value = inventory.GetEquippedValue();
        // The first check only records a starting value, so equipment owned before it earns
        // nothing.
        if (EquipmentLimitValue == -1)
        {
            EquipmentLimitValue = value;
            return;
        }
        var delta = value - EquipmentLimitValue;
        DifficultyLogger.Log($"CheckEquipment. Delta: {delta}");
        // Weaker equipment does not lower the recorded value; only growth beyond it counts.
        if (delta < 1) return;
        // The cast drops the fraction: at a multiplier of 0.5, a delta of 1 gives 0 matches and a
        // delta of 5 gives 2.
        var easy = (int)(tuning.EasyGamesMultiplier * delta);
        DifficultyLogger.Log($"CheckEquipment Games:{easy}. Inventory:{value}");
        EasyGamesLeft = Math.Clamp(easy, 0, Config.MaxEasyGamesAmount);
        // The recorded value moves only when matches were granted, so small improvements add up
        // until they are worth one.
        if (EasyGamesLeft > 0) EquipmentLimitValue = value;
    }

    private void CountWin(int won) => Count(isWon: true);
    private void CountLoss(int lost) => Count(isWon: false);

    private void Count(bool isWon)
    {
        // Guaranteed wins would distort the win rate, so they leave no trace in the history.
        if (IsGuaranteeWinsFlow) return;
        // The remainder is taken before the shift, so the bits form a ring: match 32 reuses bit 0,
        // the oldest result. A loss must therefore clear its bit, which may still hold a win. Win,
        // loss, win gives binary 101, a rate of 2/3.
        var bit = 1 << GamesPlayed % RememberedGames;
        GamesResults = isWon ? GamesResults | bit : GamesResults & ~bit;
        GamesPlayed++;
        // A defeat by an easier opponent neither adds to the row nor ends it.
        if (isWon) LosesInARow = 0;
        else if (IsHard) LosesInARow++;
    }
}
