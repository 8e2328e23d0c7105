namespace Farshot.Game.Combat.Movement;

/// <summary>Says whether fighters walk to another place between shots in the present match.</summary>
public interface IMovementSwitch
{
    bool IsPositionChangeEnabled { get; }

    /// <summary>The duel begins on any spot.</summary>
    bool ShouldRandomizeStartingPosition { get; }
}
