namespace Farshot.Game.Combat.Aiming;

/// <summary>Served switches for the aiming aids.</summary>
public sealed class AimingSystemRemoteConfig
{
    /// <summary>Zooms the angle meter in while aiming, and uses the plain aim line.</summary>
    public bool EnableAimingMeterZoomIn { get; set; }

    public bool EnableCameraZoomIn { get; set; }
    public bool HideTrajectoryLines { get; set; }
    public bool ShowHighPointMarker { get; set; }

    /// <summary>Index of the visible impact marker.</summary>
    public int AimingIndicatorVariant { get; set; }

    public bool EnableShotCancel { get; set; }
}
