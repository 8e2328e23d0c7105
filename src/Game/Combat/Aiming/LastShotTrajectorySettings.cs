namespace Farshot.Game.Combat.Aiming;

/// <summary>Settings for the simulation and display of the last shot's trajectory.</summary>
public sealed record LastShotTrajectorySettings
{
    /// <summary>Maximum number of points, and their distance in physics steps, or in seconds if those are set.</summary>
    public int SimulationResolution { get; init; } = 300;
    public float SimulationTimeMultiplier { get; init; } = 8;
    public float SimulationStepSeconds { get; init; }

    public float MinYPosition { get; init; } = -20;

    /// <summary>Ends the trajectory at the first collision; otherwise only at the lowest height.</summary>
    public bool UseCollisionDetection { get; init; } = true;
    public float SphereCastRadius { get; init; } = 0.1f;

    /// <summary>Points of the displayed line.</summary>
    public int DisplayResolution { get; init; } = 40;

    public bool ShowLandingMarker { get; init; } = true;
    public float LandingMarkerScale { get; init; } = 1;

    /// <summary>Distance of the marker from the surface, in metres.</summary>
    public float LandingMarkerSurfaceOffset { get; init; } = 0.02f;
}
