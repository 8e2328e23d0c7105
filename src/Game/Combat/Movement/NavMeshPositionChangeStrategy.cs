using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Navigation;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Movement;

/// <summary>Walks along the navigation mesh and jumps over gaps. Without a path, or when stuck, the fighter is teleported.</summary>
public sealed class NavMeshPositionChangeStrategy(NavMeshMovementConfig config, FrameTime time, Tweens tweens) : IPositionChangeStrategy
{
    private const double StallTimeout = 2; // seconds without progress
    private const float MinProgress = 0.1f;

    private readonly TeleportPositionChangeStrategy fallback = new();

    public async Task Execute(Character character, MovementSpot toSpot, float arrivalLeadTime = 0, Action? onArriving = null)
    {
        var hasArrived = false;
        try { hasArrived = character.Components.Get<Walker>() is { } walker && await Walk(walker, character, toSpot.Position, arrivalLeadTime, Arrive); }
        catch (OperationCanceledException) { return; } // the fighter was removed
        if (!hasArrived) await fallback.Execute(character, toSpot, 0, Arrive);
        Arrive();

        void Arrive()
        {
            var call = onArriving;
            onArriving = null;
            call?.Invoke();
        }
    }

    private async Task<bool> Walk(Walker walker, Character character, Vector3 to, float leadTime, Action arrive)
    {
        var moves = character.Components.Get<AnimationsController>();
        tweens.Kill(character.Transform);
        (walker.Speed, walker.Acceleration, walker.TurnSpeed) = (config.Speed, config.Acceleration, config.AngularSpeed);
        (walker.StoppingDistance, walker.JumpSpeed, walker.JumpHeight) = (config.StoppingDistance, config.JumpSpeed, config.JumpArcHeight);
        walker.Enabled = true;
        try
        {
            if (!walker.GoTo(to)) return false;
            var (best, anchor, progress) = (float.PositiveInfinity, character.Transform.WorldPosition, time.Scaled);
            while (walker.RemainingDistance > config.StoppingDistance)
            {
                await Wait.NextFrame(character.WhileAlive);
                if (!walker.IsRunning) return true; // switched off: the fighter stays where it is
                if (walker.Status is PathStatus.None or PathStatus.Partial) return false;
                var (left, place) = (walker.RemainingDistance, character.Transform.WorldPosition);
                if (walker.Status is PathStatus.Pending || (float.IsFinite(left) ? left <= best - MinProgress : Vector3.Distance(anchor, place) >= MinProgress))
                    (best, anchor, progress) = (left, place, time.Scaled);
                if (time.Scaled - progress > StallTimeout) return false;
                moves?.SetValue("LocomotionSpeed", walker.CurrentJump is null ? walker.Velocity.Length() : 0);
                moves?.SetValue("IsJumping", walker.CurrentJump is not null);
                if (config.EstimateTimeToStop(left) - config.EstimateTimeToStop(config.StoppingDistance) <= leadTime) arrive();
            }
            return true;
        }
        finally
        {
            moves?.SetValue("LocomotionSpeed", 0f);
            moves?.SetValue("IsJumping", false);
            if (!walker.IsDestroyed) walker.Enabled = false;
        }
    }
}
