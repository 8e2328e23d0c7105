using Farshot.Game.Combat.Opponent;
using Farshot.Game.Items;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Who waits in the next match.</summary>
/// <param name="HitChance">How often he hits, in per cent.</param>
/// <param name="MissHitChanceMultiplier">By which share of that his chance grows with each miss.</param>
/// <param name="Character">Whose name and face he has; null for somebody without any.</param>
/// <param name="IsSmurf">He is one of those who now and then are much stronger than the others.</param>
/// <param name="IsOverrideHitChance">The hit chance comes from the opponent, not from the level.</param>
public sealed record Opponent(
    EquipmentData Weapon, EquipmentData Glasses, EquipmentData Uniform, int HitChance, float MissHitChanceMultiplier, EnemyData? Character, bool IsSmurf,
    bool IsOverrideHitChance);
