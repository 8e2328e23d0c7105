using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Combat;

/// <summary>
/// How the next match is played: where, with what, against whom and for what. It is settled before the match, and stays the
/// same until the next one is. Ranked matches put their own opponent in.
/// </summary>
public sealed record TemporaryLevelInfo
{
    public string ArenaId { get; init; } = "";

    /// <summary>The level, as the level database knows it; empty in the tutorial.</summary>
    public string LevelId { get; init; } = "";

    /// <summary>How many matches the player had won when this was settled.</summary>
    public int GamesWon { get; init; }

    /// <summary>The fighters may walk to another place between shots.</summary>
    public bool AllowsMovement { get; set; }

    /// <summary>With what both fight.</summary>
    public EquipmentSlotType WeaponType { get; set; } = EquipmentSlotType.Bow;

    public WeaponTypeAttribute? WeaponTypeAttribute => WeaponTypeAttribute.CreateFromSlotType(WeaponType);

    /// <summary>Who the opponent is: his name and his face. What he comes with this time stands beside.</summary>
    public EnemyData? Enemy { get; init; }

    public EquipmentData? EnemyWeaponData { get; set; }
    public EquipmentData? EnemyGlassesData { get; set; }
    public EquipmentData? EnemyUniformData { get; set; }

    /// <summary>How often the opponent hits, in per cent, and by which share of that his chance grows with each miss.</summary>
    public int HitChance { get; set; }
    public float MissHitChanceMultiplier { get; set; }

    /// <summary>The hit chance comes from the opponent, not from the level.</summary>
    public bool IsOverrideHitChance { get; init; }

    /// <summary>Where an overriding hit chance comes from, for analytics.</summary>
    public string HitChanceOverrideSource { get; init; } = "enemyData";

    /// <summary>Combat power with what both fight with.</summary>
    public int PlayerPower { get; init; }
    public int EnemyPower { get; init; }

    /// <summary>The opponent is one of those who now and then are much stronger than the others.</summary>
    public bool EnemySmurfLogicApplied { get; init; }

    /// <summary>What a win pays: money, and now and then items.</summary>
    public int WinMoney { get; init; }
    public IReadOnlyList<ItemReward> WinItems { get; init; } = [];

    /// <summary>It was won or lost, and that is counted.</summary>
    public bool IsFinished { get; internal set; }

    public bool IsTutorial { get; init; }

    /// <summary>The first match of a player who begins without the tutorial.</summary>
    public bool IsSkipTutorial { get; init; }
}
