using Farshot.Game.Combat.Controls;

namespace Farshot.Game.Combat.Characters;

/// <summary>The player's fighter.</summary>
public sealed class Player : Character
{
    public override float CriticalMultiplierForBody => 1.5f;
    public override float CriticalMultiplierForHead => 2;
    public override float DamageMultiplierForHead => HitZones.PlayerHeadDamageMultiplier;

    public PlayerController? PlayerController => Components.Get<PlayerController>();
    public AccuracyMissController? AccuracyMissController => Components.Get<AccuracyMissController>();

    public override void Die()
    {
        PlayerController?.EnableColliders();
        base.Die();
    }
}
