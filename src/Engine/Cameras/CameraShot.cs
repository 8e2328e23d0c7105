using System.Numerics;

namespace Farshot.Engine.Cameras;

/// <summary>A virtual camera in a director's blend, and the blend's progress.</summary>
internal sealed class CameraShot(VirtualCamera camera, CameraBlend blend)
{
    private const float MostUneven = 3; // ratio of the cameras' distances from the subject above which the camera moves straight
    private const float Nearby = 8; // metres: two cameras this near always orbit, also if the subject has almost run into one of them
    private const float MostAround = 75; // degrees; below, a straight path keeps enough distance from the subject

    private float seconds;
    private bool hasBegun;
    private SceneObject? subject;
    private bool isOrbit;
    private float way;

    public VirtualCamera Camera => camera;
    public bool IsComplete => seconds >= blend.Seconds - 1e-4f;

    /// <summary>Blends from the state of the shots below to this one.</summary>
    public CameraState Cover(in CameraState from, VirtualCamera last, float delta)
    {
        ref readonly var to = ref camera.State;
        seconds += delta;
        if (IsComplete) return to;
        if (!hasBegun) subject = FindSubject(last, in from, in to);
        hasBegun = true;
        var part = blend.Ease.At(seconds / blend.Seconds); // may exceed 1
        var (start, end) = (Turn.AnglesOf(from.FinalRotation), Turn.AnglesOf(to.FinalRotation));
        CameraState mixed = new()
        {
            Position = Vector3.Lerp(from.FinalPosition, to.FinalPosition, part),
            RotationCorrection = Quaternion.Identity,
            FieldOfView = float.Lerp(from.FieldOfView, to.FieldOfView, part),
            Near = float.Lerp(from.Near, to.Near, part),
            Far = float.Lerp(from.Far, to.Far, part),
        };

        // The rotation is blended by its angles, so that the horizon stays level.
        var yaw = subject.Live is { } pivot
            ? Swing(ref mixed.Position, pivot.Transform.WorldPosition, from.FinalPosition, start.Y, to.FinalPosition, end.Y, part)
            : start.Y + Way(start.Y, end.Y) * part;
        mixed.Rotation = Turn.ByAngles(float.Lerp(start.X, end.X, part), yaw, start.Z + MathF.IEEERemainder(end.Z - start.Z, 360) * part);
        return mixed;
    }

    /// <summary>
    /// Keeps the subject in the picture. Between cameras at a similar distance, the camera orbits the subject instead of moving through it.
    /// </summary>
    private float Swing(ref Vector3 position, Vector3 pivot, Vector3 from, float fromYaw, Vector3 to, float toYaw, float part)
    {
        var (start, end) = (Bearing(pivot - from), Bearing(pivot - to));
        var bearing = start + Way(start, end) * part;
        var distance = float.Lerp(Level(pivot - from), Level(pivot - to), part);
        if (!isOrbit) bearing = Bearing(pivot - position);
        else position = pivot - Vector3.Transform(new(0, 0, distance), Turn.ByAngles(0, bearing)) + Vector3.UnitY * (position.Y - pivot.Y);
        var aside = MathF.IEEERemainder(fromYaw - start, 360);
        return bearing + aside + MathF.IEEERemainder(toYaw - end - aside, 360) * part;
    }

    /// <summary>The angle between two directions. The sense of rotation is that of the first call, even if the other way becomes shorter later.</summary>
    private float Way(float from, float to) => way += MathF.IEEERemainder(to - from - way, 360);

    /// <summary>The subject of both cameras, or null if the camera should ignore it.</summary>
    private SceneObject? FindSubject(VirtualCamera last, in CameraState from, in CameraState to)
    {
        foreach (var candidate in (ReadOnlySpan<SceneObject?>)[camera.Subject, camera.LookAt])
        {
            if (candidate.Live is not { } shared || shared != last.Subject && shared != last.LookAt) continue;
            var place = shared.Transform.WorldPosition;
            var (near, far) = (Level(place - from.FinalPosition), Level(place - to.FinalPosition));
            if (near > far) (near, far) = (far, near);
            if (near <= 0.5f) continue;
            isOrbit = far < MathF.Max(near * MostUneven, Nearby);
            if (isOrbit || MathF.Abs(MathF.IEEERemainder(Bearing(place - to.FinalPosition) - Bearing(place - from.FinalPosition), 360)) < MostAround) return shared;
        }
        return null;
    }

    private static float Bearing(Vector3 way) => MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
    private static float Level(Vector3 way) => new Vector2(way.X, way.Z).Length();
}
