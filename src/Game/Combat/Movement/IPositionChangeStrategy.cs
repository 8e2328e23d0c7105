using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Movement;

/// <summary>Strategy for moving a fighter to another spot.</summary>
public interface IPositionChangeStrategy
{
    /// <summary>Ends on arrival, or when the fighter was removed.</summary>
    /// <param name="arrivalLeadTime">Seconds before the stop at which <paramref name="onArriving"/> is called, once; at the latest on arrival.</param>
    Task Execute(Character character, MovementSpot toSpot, float arrivalLeadTime = 0, Action? onArriving = null);
}
