using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Served settings for the shape and look of the player's aim line, and for the projectile's trail.</summary>
public sealed record AimingRemoteConfig : JsonRemoteConfig
{
    public override string BuiltInJsonText => "{}";
    public override string MinVersion => "0.62.0.0";
    public override bool HasSwitchBesideText => true;

    /// <summary>Allows an outline around the line.</summary>
    public bool DashFramesEnabled { get; init; } = true;

    /// <summary>The guides of the first levels follow the shape of the aim line.</summary>
    public bool TutorialCorrectionEnabled { get; init; } = true;

    // A served null leaves the built-in settings of a group.
    public LineSettings Line { get; init => field = value ?? field; } = new();
    public HintSettings Hint { get; init => field = value ?? field; } = new();
    public LookSettings Look { get; init => field = value ?? field; } = new();
    public TargetMarkerSettings TargetMarker { get; init => field = value ?? field; } = new();
    public TrailSettings Trail { get; init => field = value ?? field; } = new();

    /// <summary>Settings for the length of the line.</summary>
    public sealed record LineSettings
    {
        public bool Enabled { get; init; } = true;

        /// <summary>The line ends where the downward slope of the flight reaches this share of a vertical fall, in per cent.</summary>
        public float FallPercent { get; init; } = 4.79f;

        /// <summary>Per cent of the line's duration removed for each degree upwards.</summary>
        public float ShortenPerDegreeUp { get; init; } = 2.18f;

        /// <summary>Minimum duration as a share of the time to the highest point.</summary>
        public float MinApexShare { get; init; } = 1;

        /// <summary>Tilts the line so that its extension meets the trajectory at the target.</summary>
        public bool DropEnabled { get; init; } = true;
    }

    /// <summary>Settings for the sideways bend of the tip when the shot would miss.</summary>
    public sealed record HintSettings
    {
        public bool Enabled { get; init; } = true;

        /// <summary>Bend in body widths for each metre too low, and too high.</summary>
        public float ShortWidthsPerMetre { get; init; } = 0.4f;
        public float OverWidthsPerMetre { get; init; } = 0.4f;
        public float MaxWidths { get; init; } = 3;

        /// <summary>Height of the ideal shot above the target's feet, in metres.</summary>
        public float TargetHeight { get; init; } = 1.2f;
    }

    public sealed record LookSettings
    {
        public bool Enabled { get; init; } = true;
        public float StartAlpha { get; init; } = 1;
        public float EndAlpha { get; init; } = 0.9f;

        /// <summary>Where along the line the fade begins, from 0 to 1.</summary>
        public float FadeStart { get; init; } = 0.8f;
        public float WidthScale { get; init; } = 0.75f;
        public string EndColor { get; init; } = "#008CFF";
        public string OutlineColor { get; init; } = "#0A1E3C";
        public float OutlineStartAlpha { get; init; } = 0.4f;
        public float OutlineEndAlpha { get; init; } = 0.65f;
        public float OutlineWidthScale { get; init; } = 1.24f;
    }

    /// <summary>Settings for fading the marker above the opponent while the line covers it.</summary>
    public sealed record TargetMarkerSettings
    {
        public bool Enabled { get; init; } = true;
        public float FadeAlpha { get; init; } = 0.25f;

        /// <summary>In seconds.</summary>
        public float FadeTime { get; init; } = 0.15f;
    }

    /// <summary>Settings for the trail of the player's projectile.</summary>
    public sealed record TrailSettings
    {
        public bool Enabled { get; init; }

        /// <summary>In seconds.</summary>
        public float Time { get; init; } = 1.5f;
        public float WidthScale { get; init; } = 3;
    }
}
