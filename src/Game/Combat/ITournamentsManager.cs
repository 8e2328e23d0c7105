using Farshot.Game.App.Levels;
using Farshot.Game.Core;

namespace Farshot.Game.Combat;

/// <summary>What the rest of the game asks about the ladder of arenas.</summary>
public interface ITournamentsManager
{
    /// <summary>Settles the first match of a new player; does nothing for others.</summary>
    void PrepareFirstLoadLevelInfo();

    /// <summary>The level that the player plays next.</summary>
    LevelData? GetSelectedLevelData();

    /// <summary>The weapon with which the next match is fought.</summary>
    EquipmentSlotType NextWeapon { get; }

    /// <summary>How the next match is played; null as long as none is settled.</summary>
    TemporaryLevelInfo? TemporaryLevelInfo { get; }
}
