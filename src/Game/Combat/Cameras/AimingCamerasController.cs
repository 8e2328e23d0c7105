using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Controller of the zoom cameras for aiming, one for each kind of weapon. Their framing depends on the height difference between
/// the player and the opponent and on the angle of the aim.
/// </summary>
public sealed class AimingCamerasController : Component
{
    private ZoomCamera? zoomCamera;
    private float heightDifference;

    public required IReadOnlyDictionary<EquipmentSlotType, ZoomCamera> Cameras { get; set; }

    public void EnableCamera(Transform follow, Transform lookAt, EquipmentSlotType weapon)
    {
        if (GetCamera(weapon) is not { } camera) return;
        zoomCamera = camera;
        heightDifference = follow.WorldPosition.Y - lookAt.WorldPosition.Y;
        (camera.Camera.Follow, camera.Camera.LookAt) = (follow.Object, lookAt.Object);
        if (camera.Body is { } body)
        {
            body.ScreenX = camera.ScreenX[heightDifference];
            body.ScreenY = camera.ScreenY[heightDifference];
            body.Distance = camera.Distance[heightDifference];
        }
        UpdateAimingAngle(0);
        camera.Camera.Object.Active = true;
    }

    /// <param name="angle">Pitch of the aim, in degrees.</param>
    public void UpdateAimingAngle(float angle)
    {
        if (zoomCamera is not { Offsets.Count: > 0 } camera) return;
        if (camera.Aim is { } aim)
            aim.TargetOffset = aim.TargetOffset with { Y = Offset(static set => set.AimOffsetY), Z = Offset(static set => set.AimOffsetZ) };
        if (camera.Body is { } body)
            body.TargetOffset = body.TargetOffset with { Y = Offset(static set => set.BodyOffsetY), Z = Offset(static set => set.BodyOffsetZ) };

        float Offset(Func<ElevationOffsets, Curve> pick)
        {
            var lower = camera.Offsets.Where(set => set.HeightDifference <= heightDifference).MaxBy(static set => set.HeightDifference);
            var upper = camera.Offsets.Where(set => set.HeightDifference >= heightDifference).MinBy(static set => set.HeightDifference);
            var (a, b) = (pick((lower ?? upper)!)[angle], pick((upper ?? lower)!)[angle]);
            return lower is null || upper is null || lower == upper ? a
                : float.Lerp(a, b, (heightDifference - lower.HeightDifference) / (upper.HeightDifference - lower.HeightDifference));
        }
    }

    private ZoomCamera? GetCamera(EquipmentSlotType weapon)
    {
        if (Cameras.TryGetValue(weapon, out var camera)) return camera;
        Log.Error($"{nameof(AimingCamerasController)}.{nameof(EnableCamera)} - Unknown weapon type: {weapon}");
        return null;
    }

    /// <summary>Camera for one kind of weapon. Its curves are functions of the player's height above the opponent, in metres.</summary>
    public sealed record ZoomCamera(VirtualCamera Camera)
    {
        public Curve ScreenX { get; init; } = 0.5f;
        public Curve ScreenY { get; init; } = 0.5f;
        public Curve Distance { get; init; } = 3;
        public IReadOnlyList<ElevationOffsets> Offsets { get; init; } = [];

        public FramingBody? Body => Camera.Object.Get<FramingBody>();
        public LookAim? Aim => Camera.Object.Get<LookAim>();
    }

    /// <summary>Camera and look-at offsets by the angle of the aim, for one height difference.</summary>
    public sealed record ElevationOffsets(float HeightDifference)
    {
        public Curve AimOffsetY { get; init; } = 0;
        public Curve AimOffsetZ { get; init; } = 0;
        public Curve BodyOffsetY { get; init; } = 0;
        public Curve BodyOffsetZ { get; init; } = 0;
    }
}
