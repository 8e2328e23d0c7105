namespace Farshot.Game.Combat.Aiming;

/// <summary>Served switches for the aiming aids.</summary>
public sealed record AimingSystemRemoteConfig
{
    /// <summary>Zooms the angle meter in while aiming, and uses the plain aim line.</summary>
    public bool EnableAimingMeterZoomIn { get; init; }

    public bool EnableCameraZoomIn { get; init; }
    public bool HideTrajectoryLines { get; init; }
    public bool ShowHighPointMarker { get; init; }

    /// <summary>Index of the visible impact marker.</summary>
    public int AimingIndicatorVariant { get; init; }

    public bool EnableShotCancel { get; init; }
}
