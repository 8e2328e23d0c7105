namespace Farshot.Game.Combat.Characters;

/// <summary>Whoever takes a fighter's turns. Turns go on after the call; whose turn it is says <see cref="TurnEffectAttribute"/>.</summary>
public interface ICharacterController
{
    void StartTurn();
    void EndTurn();
}
