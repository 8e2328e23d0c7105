namespace Farshot.Game.Combat.Movement;

/// <summary>Walking settings of a fighter, in metres and seconds.</summary>
public sealed record NavMeshMovementConfig
{
    public float Speed { get; init; } = 3.5f;

    /// <summary>Also the deceleration before the stop.</summary>
    public float Acceleration { get; init; } = 8;

    /// <summary>Degrees a second.</summary>
    public float AngularSpeed { get; init; } = 360;

    /// <summary>Distance from the spot at which the fighter stops.</summary>
    public float StoppingDistance { get; init; } = 0.1f;

    public float JumpSpeed { get; init; } = 5;
    public float JumpArcHeight { get; init; } = 1;

    /// <summary>Estimated seconds until the stop for a remaining distance in metres.</summary>
    public float EstimateTimeToStop(float distance)
    {
        var braking = Speed * Speed / (2 * Acceleration);
        return distance <= braking ? MathF.Sqrt(2 * distance / Acceleration) : Speed / Acceleration + (distance - braking) / Speed;
    }
}
