using Farshot.Game.App.Levels;
using Farshot.Game.Core;

namespace Farshot.Game.Combat;

/// <summary>Access to the ladder of arenas for the other areas of the game.</summary>
public interface ITournamentsManager
{
    /// <summary>Prepares the first match of a new player; does nothing for others.</summary>
    void PrepareFirstLoadLevelInfo();

    /// <summary>The level that the player plays next.</summary>
    LevelData? GetSelectedLevelData();

    /// <summary>The weapon type of the next match.</summary>
    EquipmentSlotType NextWeapon { get; }

    /// <summary>Settings of the next match; null until it is prepared.</summary>
    TemporaryLevelInfo? TemporaryLevelInfo { get; }
}
