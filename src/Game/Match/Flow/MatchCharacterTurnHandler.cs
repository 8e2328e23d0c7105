using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Flow;

/// <summary>Gives a fighter his turn, and takes it back when he has shot or somebody has ended it for him.</summary>
public sealed class MatchCharacterTurnHandler(Character fighter)
{
    /// <summary>False when he could not play his turn, or died in it.</summary>
    public async Task<bool> Execute(CancellationToken cancel)
    {
        if (fighter.IsDead) return false;
        if (fighter.Components.Get<RagdollEnableController>() is { } ground) await ground.WaitForStableOrFall(cancel);
        cancel.ThrowIfCancellationRequested();
        if (fighter.IsDead) return false;
        var isOver = false;
        fighter.Attributes.OnAttributeAdded += Hear; // before the turn begins: it may end at once
        try
        {
            using HeldWeapon weapon = new(fighter, held => held.OnShotStarted += Shoot, held => held.OnShotStarted -= Shoot);
            weapon.Weapon?.RemoveAttribute<EffectsTag, HideMeshAttribute>();
            fighter.RemoveAttribute<EffectsTag, TurnEffectAttribute>(); // one that was left behind would keep the new one from being heard
            fighter.AddAttribute<EffectsTag, TurnEffectAttribute>();
            await Wait.Until(() => isOver, cancel);
            return !fighter.IsDead;
        }
        finally
        {
            fighter.Attributes.OnAttributeAdded -= Hear;
            if (!fighter.IsDead) fighter.RemoveAttribute<EffectsTag, TurnEffectAttribute>();
        }

        void Shoot(Projectile projectile) => isOver = true;

        void Hear(Type tag, IAttribute attribute)
        {
            if (tag != typeof(EffectsTag) || attribute is not (DeathEffectAttribute or ExtraTurnEndEffectAttribute)) return;
            isOver = true;
            if (attribute is ExtraTurnEndEffectAttribute) fighter.RemoveAttribute<EffectsTag, ExtraTurnEndEffectAttribute>();
        }
    }
}
