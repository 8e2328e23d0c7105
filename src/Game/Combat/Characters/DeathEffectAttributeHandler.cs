namespace Farshot.Game.Combat.Characters;

/// <summary>Starts the death of a fighter that is marked with <see cref="DeathEffectAttribute"/>.</summary>
public sealed class DeathEffectAttributeHandler : DeathHandler
{
    protected override void Die(Character character) => character.Die();
}
