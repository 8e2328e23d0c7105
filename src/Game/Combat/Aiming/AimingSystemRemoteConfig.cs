namespace Farshot.Game.Combat.Aiming;

/// <summary>What the player has at hand while he aims.</summary>
public sealed class AimingSystemRemoteConfig
{
    /// <summary>The angle meter comes closer, and the aim line is a plain one.</summary>
    public bool EnableAimingMeterZoomIn { get; set; }

    public bool EnableCameraZoomIn { get; set; }
    public bool HideTrajectoryLines { get; set; }
    public bool ShowHighPointMarker { get; set; }

    /// <summary>Which of the markers is shown.</summary>
    public int AimingIndicatorVariant { get; set; }

    public bool EnableShotCancel { get; set; }
}
