using Farshot.Game.Combat.Opponent;
using Farshot.Game.Items;

namespace Farshot.Game.Match.Difficulty;

/// <summary>The opponent of the next match.</summary>
/// <param name="HitChance">In per cent.</param>
/// <param name="MissHitChanceMultiplier">Growth of the hit chance with each miss, as a share of it.</param>
/// <param name="Character">Provides name and face.</param>
/// <param name="IsSmurf">One of the occasional opponents that are much stronger than the others.</param>
/// <param name="IsOverrideHitChance">The hit chance comes from the opponent, not from the level.</param>
public sealed record Opponent(
    EquipmentData Weapon, EquipmentData Glasses, EquipmentData Uniform, int HitChance, float MissHitChanceMultiplier, EnemyData Character, bool IsSmurf,
    bool IsOverrideHitChance);
