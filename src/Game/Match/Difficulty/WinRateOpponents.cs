/*
 * Equipment and hit chance are chosen separately: the calculated scenario selects the equipment,
 * while win rate and games won give the hit chance, capped by the caller's limit.
 */
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Match.Progress;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Generates opponents by the player's win rate.</summary>
public sealed class WinRateOpponents(
    DifficultyScenarioCalculator scenarios,
    EnemyEquipmentProvider equipment,
    MatchDifficultyConfig tuning,
    GameplayManager games,
    RemoteConfigsManager configs)
{
    /// <param name="hitChanceLimit">In per cent.</param>
    public OpponentDraft Create(EquipmentSlotType weapon, int hitChanceLimit)
    {
        var worn = equipment.GetEquipment(scenarios.CalculateScenario(), weapon);
        // The cast avoids integer division: 5 wins of 20 give 0.25. Nothing caps the ratio here,
        // so 30 wins give 1.5.
        var progress = games.GlobalGamesWon / (float)configs.Get<MatchGameplayConfig>().ClampedWinsValue;
        var chance = Math.Min(tuning.EvaluateHitChance(games.WinRate, progress), hitChanceLimit);
        DifficultyLogger.Log($"Hit chance: {chance}. Win rate: {games.WinRate}. Games won: {games.GlobalGamesWon}");
        // The cast drops the fraction, so 47.9 becomes 47.
        return new(worn, (int)chance, tuning.MissHitChanceMultiplier);
    }
}
