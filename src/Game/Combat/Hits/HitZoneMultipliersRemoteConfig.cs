using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Hits;

/// <summary>Served damage multipliers for headshots.</summary>
public sealed record HitZoneMultipliersRemoteConfig : BaseRemoteConfig
{
    public float PlayerHeadDamageMultiplier { get; init; } = 2;
    public float EnemyHeadDamageMultiplier { get; init; } = 2;
}
