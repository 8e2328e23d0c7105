using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Flow;

/// <summary>Runs one turn of a fighter, until the shot or until an effect ends the turn.</summary>
public sealed class MatchCharacterTurnHandler(Character fighter)
{
    /// <summary>The fighter that is marked as the target during the turn. The turn also ends when this fighter dies.</summary>
    public Character? Marked { get; init; }

    /// <summary>Returns false when the fighter could not play the turn, or died in it.</summary>
    public async Task<bool> Execute(CancellationToken cancel)
    {
        if (IsOut) return false;
        if (fighter.Components.Get<RagdollEnableController>() is { } ground) await ground.WaitForStableOrFall(cancel);
        cancel.ThrowIfCancellationRequested();
        if (IsOut) return false;
        var isOver = false;
        using var mark = Mark();
        fighter.Attributes.OnAttributeAdded += Hear; // must come first: the turn may end at once
        try
        {
            using HeldWeapon weapon = new(fighter, held => held.OnShotStarted += Shoot, held => held.OnShotStarted -= Shoot);
            weapon.Weapon?.RemoveAttribute<EffectsTag, HideMeshAttribute>();
            fighter.RemoveAttribute<EffectsTag, TurnEffectAttribute>(); // a leftover attribute would suppress the event of the new one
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
