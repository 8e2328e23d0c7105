namespace Farshot.Game.Combat.Aiming;

/// <summary>How the whole flight of the last shot is worked out and shown.</summary>
public sealed record LastShotTrajectorySettings
{
    /// <summary>At most so many points, so many physics steps apart, or seconds if they are given.</summary>
    public int SimulationResolution { get; init; } = 300;
    public float SimulationTimeMultiplier { get; init; } = 8;
    public float SimulationStepSeconds { get; init; }

    public float MinYPosition { get; init; } = -20;

    /// <summary>Ends the flight where it meets something; otherwise only at its lowest height.</summary>
    public bool UseCollisionDetection { get; init; } = true;
    public float SphereCastRadius { get; init; } = 0.1f;

    /// <summary>Points of the line that is shown.</summary>
    public int DisplayResolution { get; init; } = 40;

    public bool ShowLandingMarker { get; init; } = true;
    public float LandingMarkerScale { get; init; } = 1;

    /// <summary>How far off the surface the mark lies.</summary>
    public float LandingMarkerSurfaceOffset { get; init; } = 0.02f;
}
