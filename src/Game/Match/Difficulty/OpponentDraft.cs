using Farshot.Game.Items;

namespace Farshot.Game.Match.Difficulty;

/// <summary>An <see cref="Opponent"/> whose equipment may still be incomplete.</summary>
public sealed record OpponentDraft(BattleItemsSet Items, int HitChance, float MissHitChanceMultiplier, bool IsSmurf = false,
    bool IsOverrideHitChance = true);
