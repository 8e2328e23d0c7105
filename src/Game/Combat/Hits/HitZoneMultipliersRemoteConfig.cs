using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Hits;

/// <summary>Served damage multipliers for headshots.</summary>
public sealed class HitZoneMultipliersRemoteConfig : BaseRemoteConfig
{
    public float PlayerHeadDamageMultiplier { get; set; } = 2;
    public float EnemyHeadDamageMultiplier { get; set; } = 2;
}
