using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Aiming;

/// <summary>How the player's aim line is shaped and looks, and how visible his projectile's trail is.</summary>
public sealed class AimingRemoteConfig : JsonRemoteConfig
{
    public override string BuiltInJsonText => "{}";
    public override string MinVersion => "0.62.0.0";

    /// <summary>The line may have an outline.</summary>
    public bool DashFramesEnabled { get; set; } = true;

    /// <summary>The guides of the first levels follow the shape of the aim line.</summary>
    public bool TutorialCorrectionEnabled { get; set; } = true;

    // A served null leaves the built-in settings of a group.
    public LineSettings Line { get; set => field = value ?? field; } = new();
    public HintSettings Hint { get; set => field = value ?? field; } = new();
    public LookSettings Look { get; set => field = value ?? field; } = new();
    public TargetMarkerSettings TargetMarker { get; set => field = value ?? field; } = new();
    public TrailSettings Trail { get; set => field = value ?? field; } = new();

    /// <summary>Where the line ends.</summary>
    public sealed class LineSettings
    {
        public bool Enabled { get; set; } = true;

        /// <summary>It ends where the flight points down by this part of a vertical fall, in per cent.</summary>
        public float FallPercent { get; set; } = 4.79f;

        /// <summary>Per cent of its time that it loses for each degree upwards.</summary>
        public float ShortenPerDegreeUp { get; set; } = 2.18f;

        /// <summary>It lasts at least this share of the way to the highest point.</summary>
        public float MinApexShare { get; set; } = 1;

        /// <summary>It is tilted so that, drawn on, it would meet the flight at the target.</summary>
        public bool DropEnabled { get; set; } = true;
    }

    /// <summary>How far its tip bends aside when the shot would miss.</summary>
    public sealed class HintSettings
    {
        public bool Enabled { get; set; } = true;

        /// <summary>Widths of a body for each metre too low, and too high.</summary>
        public float ShortWidthsPerMetre { get; set; } = 0.4f;
        public float OverWidthsPerMetre { get; set; } = 0.4f;
        public float MaxWidths { get; set; } = 3;

        /// <summary>How many metres above the feet of the target the best shot goes.</summary>
        public float TargetHeight { get; set; } = 1.2f;
    }

    public sealed class LookSettings
    {
        public bool Enabled { get; set; } = true;
        public float StartAlpha { get; set; } = 1;
        public float EndAlpha { get; set; } = 0.9f;

        /// <summary>Where along the line it begins to fade, from 0 to 1.</summary>
        public float FadeStart { get; set; } = 0.8f;
        public float WidthScale { get; set; } = 0.75f;
        public string EndColor { get; set; } = "#008CFF";
        public string OutlineColor { get; set; } = "#0A1E3C";
        public float OutlineStartAlpha { get; set; } = 0.4f;
        public float OutlineEndAlpha { get; set; } = 0.65f;
        public float OutlineWidthScale { get; set; } = 1.24f;
    }

    /// <summary>How the mark above the opponent makes way for the line.</summary>
    public sealed class TargetMarkerSettings
    {
        public bool Enabled { get; set; } = true;
        public float FadeAlpha { get; set; } = 0.25f;

        /// <summary>In seconds.</summary>
        public float FadeTime { get; set; } = 0.15f;
    }

    /// <summary>The trail of the player's projectile.</summary>
    public sealed class TrailSettings
    {
        public bool Enabled { get; set; }

        /// <summary>In seconds.</summary>
        public float Time { get; set; } = 1.5f;
        public float WidthScale { get; set; } = 3;
    }
}
