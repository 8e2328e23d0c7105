using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Movement;

/// <summary>Moves a fighter to the new spot without an animation.</summary>
public sealed class TeleportPositionChangeStrategy : IPositionChangeStrategy
{
    public Task Execute(Character character, MovementSpot toSpot, float arrivalLeadTime = 0, Action? onArriving = null)
    {
        character.Transform.WorldPosition = toSpot.Position;
        onArriving?.Invoke();
        return Task.CompletedTask;
    }
}
