namespace Farshot.Game.Combat.Characters;

/// <summary>Lets a fighter die who is marked as dead.</summary>
public sealed class DeathEffectAttributeHandler : DeathHandler
{
    protected override void Die(Character character) => character.Die();
}
