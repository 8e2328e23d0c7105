using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.Combat;

/// <summary>
/// Haptic feedback for hits on a fighter: heavy for a headshot, heaviest for the last hit. The headshot event comes after the
/// health change, so the feedback is played in the next update.
/// </summary>
public sealed class HitHaptics : Component
{
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly VibrationManager vibrations = null!;
    [Inject] private readonly EventsManager events = null!;

    private Character character = null!;
    private bool isHurt, isHeadshot, hasDied;

    protected override void OnEnable()
    {
        character = CharacterComponents.GetInstance(this).Character!;
        character.OnHealthChanged += NoteLoss;
        character.OnDie += NoteDeath;
        events.Subscribe<HeadshotMadeEvent>(NoteHeadshot);
    }

    protected override void OnDisable()
    {
        character.OnHealthChanged -= NoteLoss;
        character.OnDie -= NoteDeath;
        events.Unsubscribe<HeadshotMadeEvent>(NoteHeadshot);
        isHurt = isHeadshot = hasDied = false;
    }

    protected override void OnUpdate()
    {
        if ((isHurt || hasDied) && !character.ContainAttribute<DynamicsTag, BackgroundMatchAttribute>())
        {
            if (hasDied) haptics.Stop();
            haptics.PlayAction(character is Player ? FindTaken() : FindGiven());
            vibrations.PlayOneShot(FindVibration());
        }
        isHurt = isHeadshot = hasDied = false;
    }

    private void NoteLoss(float health, float difference, float max) => isHurt |= difference < 0 && health < max;
    private void NoteDeath() => hasDied = true;
    private void NoteHeadshot(HeadshotMadeEvent hit) => isHeadshot |= hit.IsPlayerMadeHeadshot != character is Player;

    private VibrationFeedbackStyle FindVibration() => (character is Player, hasDied, isHeadshot) switch
    {
        (false, true, _) => VibrationFeedbackStyle.Success,
        (_, true, _) or (_, _, true) => VibrationFeedbackStyle.Heavy,
        (true, _, _) => VibrationFeedbackStyle.Nope,
        _ => VibrationFeedbackStyle.Pop,
    };

    private HapticsAction FindTaken() => hasDied ? HapticsAction.PlayerDeath
        : isHeadshot ? HapticsAction.PlayerCriticallyHitByProjectile : HapticsAction.PlayerHitByProjectile;

    private HapticsAction FindGiven() => hasDied ? HapticsAction.EnemyDeath : (FindWeapon(), isHeadshot) switch
    {
        (EquipmentSlotType.Axe, false) => HapticsAction.ProjectileHitAxe,
        (EquipmentSlotType.Axe, true) => HapticsAction.ProjectileCriticalHitAxe,
        (EquipmentSlotType.Spear, false) => HapticsAction.ProjectileHitSpear,
        (EquipmentSlotType.Spear, true) => HapticsAction.ProjectileCriticalHitSpear,
        (_, false) => HapticsAction.ProjectileHitBow,
        (_, true) => HapticsAction.ProjectileCriticalHitBow,
    };

    /// <summary>Weapon of the fighter's opponent.</summary>
    private EquipmentSlotType? FindWeapon() =>
        character.Components.Get<FighterController>()?.Target.Live?.Components.Get<FighterController>()?.Weapon?.GetWeaponType();
}
