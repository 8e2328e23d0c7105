namespace Farshot.Game.Combat.Characters;

/// <summary>
/// Turn control of a fighter. Both calls return before the turn's actions are over; the active fighter has a <see
/// cref="TurnEffectAttribute"/>.
/// </summary>
public interface ICharacterController
{
    void StartTurn();
    void EndTurn();
}
