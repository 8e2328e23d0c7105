using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Match;

/// <summary>How the next match is played.</summary>
public sealed record TemporaryLevelInfo
{
    public string ArenaId { get; init; } = "";

    /// <summary>How many matches the player had won when this was settled.</summary>
    public int GamesWon { get; init; }

    /// <summary>The fighters may walk to another place between shots.</summary>
    public bool AllowsMovement { get; set; }

    /// <summary>With what both fight.</summary>
    public EquipmentSlotType WeaponType { get; init; } = EquipmentSlotType.Bow;

    public EquipmentData? EnemyWeaponData { get; init; }
    public EquipmentData? EnemyGlassesData { get; init; }
    public EquipmentData? EnemyUniformData { get; init; }

    public bool IsTutorial { get; init; }

    /// <summary>The first match of a player who begins without the tutorial.</summary>
    public bool IsSkipTutorial { get; init; }
}
