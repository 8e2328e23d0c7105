using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Opponent;

/// <summary>An opponent's fighter.</summary>
public class Enemy : Character
{
    private const float TutorialMultiplier = 100;

    /// <summary>The opponent of the tutorial level, who falls at any hit.</summary>
    public bool IsTutorial { get; set; }

    public override float CriticalMultiplierForBody => IsTutorial ? TutorialMultiplier : base.CriticalMultiplierForBody;
    public override float CriticalMultiplierForHead => IsTutorial ? TutorialMultiplier : base.CriticalMultiplierForHead;
    public override float DamageMultiplierForBody => IsTutorial ? TutorialMultiplier : base.DamageMultiplierForBody;
    public override float DamageMultiplierForHead => IsTutorial ? TutorialMultiplier : HitZones.EnemyHeadDamageMultiplier;

    public EnemyController? EnemyController => Components.Get<EnemyController>();

    public override void Die()
    {
        EnemyController?.EnableColliders();
        base.Die();
    }
}
