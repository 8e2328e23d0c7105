using System.Numerics;

namespace Farshot.Engine.Tweens;

/// <summary>Tweens of scene objects: position, rotation and scale. "Local" refers to the parent's space.</summary>
public static class TransformTweens
{
    extension(Transform transform)
    {
        public Tween MoveTo(Vector3 point, float seconds, Axes axes = Axes.All) =>
            Tween.To(transform, static t => t.WorldPosition, (t, p) => t.WorldPosition = axes.Replace(t.WorldPosition, p), point, seconds);

        public Tween MoveLocalTo(Vector3 position, float seconds, Axes axes = Axes.All) =>
            Tween.To(transform, static t => t.Position, (t, p) => t.Position = axes.Replace(t.Position, p), position, seconds);

        /// <summary>Moves to a point of the world in one or several arcs.</summary>
        public Tween JumpTo(Vector3 point, float height, float seconds, int jumps = 1) =>
            Tween.To(transform, static t => t.WorldPosition, static (t, p) => t.WorldPosition = p, point, seconds, Arcs(height, jumps)).With(Ease.Linear);

        public Tween JumpLocalTo(Vector3 position, float height, float seconds, int jumps = 1) =>
            Tween.To(transform, static t => t.Position, static (t, p) => t.Position = p, position, seconds, Arcs(height, jumps)).With(Ease.Linear);

        /// <summary>Rotates to angles in world space, in degrees (pitch, yaw, roll).</summary>
        public Tween TurnTo(Vector3 angles, float seconds, TurnMode mode = TurnMode.Shortest, Axes axes = Axes.All) =>
            Tween.To(transform, static t => t.WorldRotation, (t, r) => t.WorldRotation = Mix(axes, t.WorldRotation, r), Turn.ByAngles(angles), seconds,
                Turning(angles, mode));

        public Tween TurnLocalTo(Vector3 angles, float seconds, TurnMode mode = TurnMode.Shortest, Axes axes = Axes.All) =>
            Tween.To(transform, static t => t.Rotation, (t, r) => t.Rotation = Mix(axes, t.Rotation, r), Turn.ByAngles(angles), seconds, Turning(angles, mode));

        public Tween ScaleTo(Vector3 scale, float seconds, Axes axes = Axes.All) =>
            Tween.To(transform, static t => t.Scale, (t, s) => t.Scale = axes.Replace(t.Scale, s), scale, seconds);

        public Tween ScaleTo(float scale, float seconds) => transform.ScaleTo(new Vector3(scale), seconds);

        public Tween PunchPosition(Vector3 push, float seconds, int vibrato = 10, float elasticity = 1) =>
            Tween.Punch(transform, static t => t.Position, static (t, p) => t.Position = p, push, seconds, vibrato, elasticity);

        public Tween PunchScale(Vector3 push, float seconds, int vibrato = 10, float elasticity = 1) =>
            Tween.Punch(transform, static t => t.Scale, static (t, s) => t.Scale = s, push, seconds, vibrato, elasticity);

        public Tween PunchRotation(Vector3 angles, float seconds, int vibrato = 10, float elasticity = 1)
        {
            PunchOscillation swing = new(angles, seconds, vibrato, elasticity);
            return Tilt(transform, seconds, swing.At);
        }

        public Tween ShakePosition(Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
            Tween.Shake(transform, static t => t.Position, static (t, p) => t.Position = p, strength, seconds, vibrato, randomness, fadeOut);

        public Tween ShakeScale(Vector3 strength, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
            Tween.Shake(transform, static t => t.Scale, static (t, s) => t.Scale = s, strength, seconds, vibrato, randomness, fadeOut);

        public Tween ShakeRotation(Vector3 angles, float seconds, int vibrato = 10, float randomness = 90, bool fadeOut = true)
        {
            RandomShake tremble = new(angles, seconds, vibrato, randomness, fadeOut);
            return Tilt(transform, seconds, tremble.At);
        }
    }

    /// <summary>The old rotation with the selected angles of the new one.</summary>
    private static Quaternion Mix(Axes axes, Quaternion old, Quaternion turned) =>
        axes is Axes.All ? turned : Turn.ByAngles(axes.Replace(Turn.AnglesOf(old), Turn.AnglesOf(turned)));

    private static Tween Tilt(Transform transform, float seconds, Func<float, Vector3> angles) =>
        Tween.To(transform, static t => t.Rotation, static (t, r) => t.Rotation = r, default, seconds,
            (from, _, share) => from * Turn.ByAngles(angles(share))).With(Ease.Linear);

    private static Func<Vector3, Vector3, float, Vector3> Arcs(float height, int jumps) => (from, to, share) =>
    {
        var arc = share * jumps % 1;
        return from + (to - from) * share + Vector3.UnitY * (height * 4 * arc * (1 - arc));
    };

    private static Func<Quaternion, Quaternion, float, Quaternion> Turning(Vector3 angles, TurnMode mode) => mode switch
    {
        TurnMode.Exact => (from, _, share) => Turn.ByAngles(Turn.AnglesOf(from) * (1 - share) + angles * share),
        TurnMode.AddInWorld => (from, _, share) => Turn.ByAngles(angles * share) * from,
        TurnMode.AddLocally => (from, _, share) => from * Turn.ByAngles(angles * share),
        _ => Quaternion.Slerp,
    };
}
