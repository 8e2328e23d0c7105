using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Aiming;

/// <summary>
/// The player's aim line. Usually shaped by <see cref="AimLineShaper"/>; without those settings it is a plain part of the
/// trajectory, and with the angle meter zoomed in a longer plain part with its own look.
/// </summary>
public sealed class TrajectoryLineHandler : Component
{
    /// <summary>Fall of the classic line, a little less than that of the projectile. The enhanced line falls like the projectile.</summary>
    public const float DefaultGravityMult = 0.5f;

    private const int DefaultResolution = 25;
    private const int ShapedResolution = 40;
    private static readonly Color FallbackEnd = new(0, 0.55f, 1);
    private static readonly Color FallbackOutline = new(0.04f, 0.12f, 0.24f);

    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly PhysicsSpace physics = null!;

    private readonly TargetMarkerFader markerFader = new();
    private readonly Vector3[] guide = new Vector3[ShapedResolution];
    private Vector3[] points = [];
    private float? legacyWidth;

    public required Line LegacyLine { get; set; }
    public Gradient LegacyColors { get; set; } = Color.White;

    /// <summary>Outline, drawn wider and darker behind the line.</summary>
    public Line? LegacyOutline { get; set; }

    public required Line EnhancedLine { get; set; }

    /// <summary>The enhanced line: number of points, distance of its start from the shoot point, physics steps between points.</summary>
    public int Resolution { get; set; } = DefaultResolution;
    public Vector3 Offset { get; set; }
    public float StepMultiplier { get; set; } = 1;

    public Line ActiveLine => IsEnhanced ? EnhancedLine : LegacyLine;

    /// <summary>The last line that was drawn; kept after the displayed one is cleared.</summary>
    public ReadOnlySpan<Vector3> LastLine => points;

    private AimingSystemRemoteConfig Config => configs.Get<AimingSystemRemoteConfig>();
    private AimingRemoteConfig Aiming => configs.Get<AimingRemoteConfig>();
    private bool IsEnhanced => Config.EnableAimingMeterZoomIn;
    private bool IsShaped => !IsEnhanced && Aiming.IsEnabled;
    private bool UsesLook => IsShaped && Aiming.Look.Enabled;
    private bool UsesOutline => UsesLook && LegacyOutline is not null && Aiming.DashFramesEnabled
        && (Aiming.Look.OutlineStartAlpha > 0 || Aiming.Look.OutlineEndAlpha > 0);

    /// <summary>Draws the line for a shot fired now, and returns the flight that it shows; null until the weapon is loaded.</summary>
    public Flight? Calculate(Weapon weapon, float force, ICharacter? target, bool isShaped)
    {
        if (Preview(weapon, force) is not { } flight) return null;
        isShaped &= IsShaped;
        var count = isShaped ? ShapedResolution : IsEnhanced ? Resolution : DefaultResolution;
        if (points.Length != count) points = new Vector3[count];
        Compute(points, flight, target, isShaped);
        ActiveLine.Points = points;
        if (isShaped && UsesOutline) LegacyOutline!.Points = points;
        if (!isShaped || Config.HideTrajectoryLines) markerFader.Restore();
        else markerFader.Update(target, cameras.Main, LegacyLine, Aiming.TargetMarker, physics.StepLength);
        return flight;
    }

    /// <summary>Calculates the shaped line of a shot without drawing it; empty when shaping is off. Valid until the next call.</summary>
    public ReadOnlySpan<Vector3> BuildShapedLine(Weapon weapon, float force, ICharacter? target)
    {
        if (!IsShaped || target is null || Preview(weapon, force) is not { } flight) return default;
        Compute(guide, flight, target, isShaped: true);
        return guide;
    }

    public void Show()
    {
        if (Config.HideTrajectoryLines) return;
        ActiveLine.Enabled = true;
        LegacyOutline?.Enabled = UsesOutline;
    }

    public void Hide()
    {
        markerFader.Restore();
        LegacyLine.Enabled = EnhancedLine.Enabled = false;
        LegacyOutline?.Enabled = false;
    }

    public void Clear()
    {
        LegacyLine.Points = EnhancedLine.Points = default;
        LegacyOutline?.Points = default;
    }

    protected override void OnEnable()
    {
        Clear();
        Hide();
        ApplyLook();
    }

    protected override void OnLateUpdate()
    {
        // centres each dash on its outline
        LegacyOutline?.Offset = LegacyLine.Offset - (LegacyOutline.DashShare - LegacyLine.DashShare) / 2;
    }

    private Flight? Preview(Weapon weapon, float force) =>
        weapon is not { ProjectileBlueprint: { } projectile, ShootPoint: { } shootPoint } ? null
        : new(shootPoint.WorldPosition + (IsEnhanced ? Offset : Vector3.Zero), shootPoint.Forward * (force / projectile.Mass))
        {
            Fall = IsEnhanced ? Flight.GravityMult : DefaultGravityMult,
        };

    /// <summary>Seconds of flight that the displayed line covers.</summary>
    private float GetShapedSeconds(Flight flight) =>
        Aiming.Line.Enabled ? AimLineShaper.GetEndTime(flight.Velocity, Aiming.Line) : physics.StepLength * (DefaultResolution - 1);

    private void Compute(Span<Vector3> line, Flight flight, ICharacter? target, bool isShaped)
    {
        var step = isShaped ? GetShapedSeconds(flight) / (line.Length - 1) : physics.StepLength * (IsEnhanced ? StepMultiplier : 1);
        for (var i = 0; i < line.Length; i++) line[i] = flight.At(step * i);
        if (isShaped && target is not null) Shape(line, flight.Velocity, target.RootObject.Transform.WorldPosition);
    }

    private void Shape(Span<Vector3> line, Vector3 velocity, Vector3 target)
    {
        if (AimLineShaper.FlatForward(velocity) is not { } flat) return;
        var way = target - line[0];
        var distance = Vector3.Dot(way, flat);
        if (Aiming.Line is { Enabled: true, DropEnabled: true }) AimLineShaper.ApplyDrop(line, velocity, flat, distance);
        if (!Aiming.Hint.Enabled) return;
        var length = Vector3.Dot(line[^1] - line[0], flat);
        AimLineShaper.ApplyHint(line, flat, length, AimLineShaper.GetHintShift(velocity, flat, distance, way.Y, length, Aiming.Hint));
    }

    private void ApplyLook()
    {
        var width = legacyWidth ??= LegacyLine.WidthScale;
        var look = Aiming.Look;
        (LegacyLine.WidthScale, LegacyLine.Colors) = (width, LegacyColors);
        if (!UsesLook) return;
        LegacyLine.WidthScale = width * (look.WidthScale > 0 ? look.WidthScale : 1);
        LegacyLine.Colors = Fading(LegacyColors[0], Parse(look.EndColor, FallbackEnd), look.StartAlpha, look.EndAlpha, look.FadeStart);
        if (!UsesOutline) return;
        var outline = Parse(look.OutlineColor, FallbackOutline);
        (LegacyOutline!.Width, LegacyOutline.WidthScale) = (LegacyLine.Width, LegacyLine.WidthScale * look.OutlineWidthScale);
        LegacyOutline.Colors = Fading(outline, outline, look.OutlineStartAlpha, look.OutlineEndAlpha, look.FadeStart);
    }

    /// <summary>Gradient between two colours that fades out at the end.</summary>
    private static Gradient Fading(Color start, Color end, float startAlpha, float endAlpha, float fadeStart) => new(
        [(0, start), (1, end)],
        [(0, Math.Clamp(startAlpha, 0, 1)), (Math.Clamp(fadeStart, 0.01f, 0.99f), Math.Clamp(endAlpha, 0, 1)), (1, 0)]);

    private static Color Parse(string text, Color fallback) => Color.TryParse(text, out var color) ? color : fallback;
}
