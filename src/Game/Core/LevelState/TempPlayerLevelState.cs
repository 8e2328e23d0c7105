using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Core.LevelState;

/// <summary>The player's statistics of the present match.</summary>
public sealed class TempPlayerLevelState
{
    /// <summary>Identifies the match in reports.</summary>
    public Guid Guid { get; } = Guid.NewGuid();

    public int DamageDealt { get; set; }
    public int Shots { get; set; }
    public int CanceledShots { get; set; }

    /// <summary>Shots that hit a fighter.</summary>
    public int Hits { get; set; }
    public int Headshots { get; set; }
    public int LevelHeadshotDamage { get; set; }

    /// <summary>The player's weapon type, once it is chosen.</summary>
    public WeaponTypeAttribute? WeaponTypeAttribute { get; set; }
}
