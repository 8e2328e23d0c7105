using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Cameras;

/// <summary>How the view opens while the player aims, and from where his shot is seen. Lengths in metres, angles in degrees.</summary>
public sealed class BattleCameraRemoteConfig : JsonRemoteConfig
{
    public override string BuiltInJsonText => "{}";
    public override string MinVersion => "0.62.0.0";

    // A served null leaves the built-in settings of a group.
    public AimSettings Aim { get; set => field = value ?? field; } = new();
    public FlightSettings Flight { get; set => field = value ?? field; } = new();

    /// <summary>See <see cref="AimCameraLift"/>.</summary>
    public sealed class AimSettings
    {
        public bool Enabled { get; set; } = true;

        /// <summary>How far the camera rises.</summary>
        public float Lift { get; set; } = 0.6f;

        /// <summary>How much farther down it looks with a level aim, and how much that changes with each degree upwards.</summary>
        public float BaseTilt { get; set; } = 2;
        public float TiltPerDegree { get; set; } = -0.4f;

        /// <summary>How far it moves forward with a level aim, and how much that changes with each degree upwards.</summary>
        public float BaseDolly { get; set; } = -2;
        public float DollyPerDegree { get; set; } = -0.01f;

        /// <summary>How far it moves to the right.</summary>
        public float SideOffset { get; set; } = 0.25f;

        /// <summary>How long that takes, in seconds.</summary>
        public float SmoothTime { get; set; } = 0.25f;
    }

    /// <summary>See <see cref="ProjectileCameraSideView"/>.</summary>
    public sealed class FlightSettings
    {
        public bool Enabled { get; set; }

        /// <summary>How far to the right of its flight the projectile is seen from.</summary>
        public float SideOffset { get; set; } = 4;

        /// <summary>How softly the camera rises and sinks with it, in seconds; 0 does not soften.</summary>
        public float HeightDamping { get; set; } = 1;

        /// <summary>With so much way left the camera begins to return behind the projectile, and with so much it is there. 0 never returns.</summary>
        public float ReturnDistance { get; set; } = 30;
        public float ReturnEndDistance { get; set; } = 12;

        /// <summary>How softly it returns, in seconds; 0 does not soften.</summary>
        public float ReturnSmoothTime { get; set; } = 0.2f;
    }
}
