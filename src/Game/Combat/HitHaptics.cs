using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Combat;

/// <summary>
/// Haptic feedback for hits on a fighter: heavy for a critical one, heaviest for the last. Whether a hit is critical is known after the
/// health change, so the feedback is played in the next update.
/// </summary>
public sealed class HitHaptics : Component
{
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly VibrationManager vibrations = null!;
    [Inject] private readonly InventoryManager inventory = null!;

    private Character character = null!;
    private Blow strongest; // since the last update

    private enum Blow { None, Hit, Critical, Death }

    /// <summary>The latest hit has struck a vital part, or does critical damage.</summary>
    public void NoteCritical()
    {
        if (strongest is Blow.Hit) strongest = Blow.Critical;
    }

    protected override void OnEnable()
    {
        character = CharacterComponents.GetInstance(this).Character!;
        character.OnHealthChanged += NoteLoss;
        character.OnDie += NoteDeath;
    }

    protected override void OnDisable()
    {
        character.OnHealthChanged -= NoteLoss;
        character.OnDie -= NoteDeath;
        strongest = Blow.None;
    }

    protected override void OnUpdate()
    {
        if (strongest is not Blow.None && !character.ContainAttribute<DynamicsTag, BackgroundMatchAttribute>())
        {
            if (strongest is Blow.Death) haptics.Stop();
            haptics.PlayAction(character is Player ? FindTaken() : FindGiven());
            vibrations.PlayOneShot(FindVibration());
        }
        strongest = Blow.None;
    }

    private void NoteLoss(float health, float difference, float max)
    {
        if (strongest is Blow.None && difference < 0 && health < max) strongest = Blow.Hit;
    }

    private void NoteDeath() => strongest = Blow.Death;

    private VibrationFeedbackStyle FindVibration() => (character is Player, strongest) switch
    {
        (false, Blow.Death) => VibrationFeedbackStyle.Success,
        (_, Blow.Death or Blow.Critical) => VibrationFeedbackStyle.Heavy,
        (true, _) => VibrationFeedbackStyle.Nope,
        _ => VibrationFeedbackStyle.Pop,
    };

    private HapticsAction FindTaken() => strongest switch
    {
        Blow.Death => HapticsAction.PlayerDeath,
        Blow.Critical => HapticsAction.PlayerCriticallyHitByProjectile,
        _ => HapticsAction.PlayerHitByProjectile,
    };

    private HapticsAction FindGiven() => (strongest, FindWeapon()) switch
    {
        (Blow.Death, _) => HapticsAction.EnemyDeath,
        (Blow.Critical, EquipmentSlotType.Axe) => HapticsAction.ProjectileCriticalHitAxe,
        (Blow.Critical, EquipmentSlotType.Spear) => HapticsAction.ProjectileCriticalHitSpear,
        (Blow.Critical, _) => HapticsAction.ProjectileCriticalHitBow,
        (_, EquipmentSlotType.Axe) => HapticsAction.ProjectileHitAxe,
        (_, EquipmentSlotType.Spear) => HapticsAction.ProjectileHitSpear,
        _ => HapticsAction.ProjectileHitBow,
    };

    /// <summary>The first kind of weapon that the player has equipped.</summary>
    private EquipmentSlotType FindWeapon() =>
        Array.Find([EquipmentSlotType.Bow, EquipmentSlotType.Axe, EquipmentSlotType.Spear], slot => inventory.GetEquippedItemByType(slot) is not null);
}
