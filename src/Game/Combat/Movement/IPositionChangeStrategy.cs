using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Movement;

/// <summary>A way to get to another spot.</summary>
public interface IPositionChangeStrategy
{
    /// <summary>Ends when the fighter stands there, or can no longer get there because he is gone.</summary>
    /// <param name="arrivalLeadTime">So many seconds before he stops, or else when he stands there, it calls <paramref name="onArriving"/>, once.</param>
    Task Execute(Character character, MovementSpot toSpot, float arrivalLeadTime = 0, Action? onArriving = null);
}
