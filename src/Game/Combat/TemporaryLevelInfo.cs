using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Combat;

/// <summary>
/// Settings of the next match: arena, weapons, opponent and rewards. Prepared before the match; after that, only the hit chance and
/// the permission to move change. Ranked matches replace the opponent.
/// </summary>
public sealed record TemporaryLevelInfo
{
    public string ArenaId { get; init; } = "";

    /// <summary>Id in the level database; empty in the tutorial.</summary>
    public string LevelId { get; init; } = "";

    /// <summary>The player's number of wins when the match was prepared.</summary>
    public int GamesWon { get; init; }

    /// <summary>The fighters may change position between shots.</summary>
    public bool AllowsMovement { get; set; }

    /// <summary>Weapon type of both fighters.</summary>
    public EquipmentSlotType WeaponType { get; init; } = EquipmentSlotType.Bow;

    public WeaponTypeAttribute? WeaponTypeAttribute => WeaponTypeAttribute.CreateFromSlotType(WeaponType);

    /// <summary>The opponent's identity: name and face. The equipment for this match is in the properties below.</summary>
    public EnemyData? Enemy { get; init; }

    public EquipmentData? EnemyWeaponData { get; init; }
    public EquipmentData? EnemyGlassesData { get; init; }
    public EquipmentData? EnemyUniformData { get; init; }

    /// <summary>The opponent's hit chance in per cent, and its change with each miss as a share of it.</summary>
    public int HitChance { get; set; }
    public float MissHitChanceMultiplier { get; set; }

    /// <summary>The hit chance comes from the opponent, not from the level.</summary>
    public bool IsOverrideHitChance { get; init; }

    /// <summary>Combat power of both fighters with their equipment for the match.</summary>
    public int PlayerPower { get; init; }
    public int EnemyPower { get; init; }

    /// <summary>The opponent is one of the occasional ones that are much stronger than the others.</summary>
    public bool EnemySmurfLogicApplied { get; init; }

    /// <summary>Rewards of a win: money, and sometimes items.</summary>
    public int WinMoney { get; init; }
    public IReadOnlyList<ItemReward> WinItems { get; init; } = [];

    /// <summary>The match was won or lost, and the result is counted.</summary>
    public bool IsFinished { get; internal set; }

    public bool IsTutorial { get; init; }

    /// <summary>First match of a player who skips the tutorial.</summary>
    public bool IsSkipTutorial { get; init; }
}
