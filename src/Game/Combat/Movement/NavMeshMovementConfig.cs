namespace Farshot.Game.Combat.Movement;

/// <summary>How a fighter walks. In metres and seconds.</summary>
public sealed record NavMeshMovementConfig
{
    public float Speed { get; init; } = 8;

    /// <summary>Also the braking before the end.</summary>
    public float Acceleration { get; init; } = 30;

    /// <summary>Degrees a second.</summary>
    public float AngularSpeed { get; init; } = 540;

    /// <summary>So near to the spot he stops.</summary>
    public float StoppingDistance { get; init; } = 0.1f;

    public float JumpSpeed { get; init; } = 6.5f;
    public float JumpArcHeight { get; init; } = 1;

    /// <summary>How long he still walks with so many metres to go.</summary>
    public float EstimateTimeToStop(float distance)
    {
        var braking = Speed * Speed / (2 * Acceleration);
        return distance <= braking ? MathF.Sqrt(2 * distance / Acceleration) : Speed / Acceleration + (distance - braking) / Speed;
    }
}
