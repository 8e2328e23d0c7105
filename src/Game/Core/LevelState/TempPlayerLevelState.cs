using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Core.LevelState;

/// <summary>What the player has done in the match so far.</summary>
public sealed class TempPlayerLevelState
{
    /// <summary>Tells the match apart from all others, in reports.</summary>
    public Guid Guid { get; } = Guid.NewGuid();

    public int DamageDealt { get; set; }
    public int Shots { get; set; }
    public int CanceledShots { get; set; }

    /// <summary>Shots that met something that can be hurt.</summary>
    public int Hits { get; set; }
    public int Headshots { get; set; }
    public int LevelHeadshotDamage { get; set; }

    /// <summary>The kind of weapon in the player's hand, once that is settled.</summary>
    public WeaponTypeAttribute? WeaponTypeAttribute { get; set; }
}
