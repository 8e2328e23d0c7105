using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Flow;

/// <summary>Gives a fighter his turn, and takes it back when he has shot or somebody has ended it for him.</summary>
public sealed class MatchCharacterTurnHandler(Character fighter)
{
    /// <summary>Over whom it is shown, during the turn, that he is the one to shoot at. Once he is dead there is nothing left to do.</summary>
    public Character? Marked { get; init; }

    /// <summary>False when he could not play his turn, or died in it.</summary>
    public async Task<bool> Execute(CancellationToken cancel)
    {
        if (IsOut) return false;
        if (fighter.Components.Get<RagdollEnableController>() is { } ground) await ground.WaitForStableOrFall(cancel);
        cancel.ThrowIfCancellationRequested();
        if (IsOut) return false;
        var isOver = false;
        using var mark = Mark();
        fighter.Attributes.OnAttributeAdded += Hear; // before the turn begins: it may end at once
        try
        {
            using HeldWeapon weapon = new(fighter, held => held.OnShotStarted += Shoot, held => held.OnShotStarted -= Shoot);
            weapon.Weapon?.RemoveAttribute<EffectsTag, HideMeshAttribute>();
            fighter.RemoveAttribute<EffectsTag, TurnEffectAttribute>(); // one that was left behind would keep the new one from being heard
            fighter.AddAttribute<EffectsTag, TurnEffectAttribute>();
            await Wait.Until(() => isOver || Marked is { IsDead: true }, cancel);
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

    private bool IsOut => fighter.IsDead || fighter.ContainAttribute<EffectsTag, DisabledEffectAttribute>();

    private Release? Mark()
    {
        if (Marked?.Components.Get<EnemyIndicatorView>() is not { } indicator) return null;
        indicator.SetDistance(Vector3.Distance(Marked.Transform.WorldPosition, fighter.Transform.WorldPosition));
        indicator.SwitchState(true);
        return new(() => indicator.SwitchState(false));
    }
}
