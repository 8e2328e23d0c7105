namespace Farshot.Game.Combat.Movement;

/// <summary>Says whether fighters walk to another place between shots in the present match.</summary>
public interface IMovementSwitch
{
    bool IsPositionChangeEnabled { get; }
}

/// <summary>Everybody stays where he stands.</summary>
public sealed class NoMovement : IMovementSwitch
{
    public bool IsPositionChangeEnabled => false;
}
