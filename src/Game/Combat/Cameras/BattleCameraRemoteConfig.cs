using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Served settings for the cameras while aiming and during the player's shot. Lengths in metres, angles in degrees.</summary>
public sealed record BattleCameraRemoteConfig : JsonRemoteConfig
{
    public override string BuiltInJsonText => "{}";
    public override string MinVersion => "0.62.0.0";
    public override bool HasSwitchBesideText => true;

    // A served null leaves the built-in settings of a group.
    public AimSettings Aim { get; init => field = value ?? field; } = new();
    public FlightSettings Flight { get; init => field = value ?? field; } = new();

    /// <summary>See <see cref="AimCameraLift"/>.</summary>
    public sealed record AimSettings
    {
        public bool Enabled { get; init; } = true;

        /// <summary>Upward movement of the camera.</summary>
        public float Lift { get; init; } = 0.6f;

        /// <summary>Downward tilt for a level aim, and its change for each degree upwards.</summary>
        public float BaseTilt { get; init; } = 2;
        public float TiltPerDegree { get; init; } = -0.4f;

        /// <summary>Forward movement for a level aim, and its change for each degree upwards.</summary>
        public float BaseDolly { get; init; } = -2;
        public float DollyPerDegree { get; init; } = -0.01f;

        /// <summary>Movement to the right.</summary>
        public float SideOffset { get; init; } = 0.25f;

        /// <summary>Smoothing time in seconds.</summary>
        public float SmoothTime { get; init; } = 0.25f;
    }

    /// <summary>See <see cref="ProjectileCameraSideView"/>.</summary>
    public sealed record FlightSettings
    {
        public bool Enabled { get; init; }

        /// <summary>Distance of the camera to the right of the trajectory.</summary>
        public float SideOffset { get; init; } = 4;

        /// <summary>Vertical damping in seconds; 0 disables it.</summary>
        public float HeightDamping { get; init; } = 1;

        /// <summary>Remaining distance at which the camera begins to return behind the projectile, and at which it has arrived. 0 never returns.</summary>
        public float ReturnDistance { get; init; } = 30;
        public float ReturnEndDistance { get; init; } = 12;

        /// <summary>Smoothing time of the return, in seconds; 0 disables it.</summary>
        public float ReturnSmoothTime { get; init; } = 0.2f;
    }
}
