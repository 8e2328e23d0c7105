using Farshot.Game.Combat.Opponent;
using Farshot.Game.Items;

namespace Farshot.Game.Match.Difficulty;

/// <summary>An <see cref="Opponent"/> whose equipment may still be incomplete.</summary>
public sealed record OpponentDraft(BattleItemsSet Items, int HitChance, float MissHitChanceMultiplier, EnemyData? Character = null, bool IsSmurf = false,
    bool IsOverrideHitChance = true);
