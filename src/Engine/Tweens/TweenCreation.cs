using System.Numerics;

namespace Farshot.Engine.Tweens;

/// <summary>
/// Factory methods for tweens of any value with a getter and a setter: <c>Tween.To(label, l =&gt; l.Alpha, (l, a) =&gt; l.Alpha = a,
/// 0, 0.3f)</c>. The start value is read when the tween begins to play.
/// </summary>
public static class TweenCreation
{
    extension(Tween)
    {
        public static Tween To<T>(T target, Func<T, float> get, Action<T, float> set, float end, float seconds) where T : class =>
            Tween.To(target, get, set, end, seconds, static (from, to, share) => from + (to - from) * share);

        public static Tween To<T>(T target, Func<T, double> get, Action<T, double> set, double end, float seconds) where T : class =>
            Tween.To(target, get, set, end, seconds, static (from, to, share) => from + (to - from) * share);

        public static Tween To<T>(T target, Func<T, Vector2> get, Action<T, Vector2> set, Vector2 end, float seconds) where T : class =>
            Tween.To(target, get, set, end, seconds, static (from, to, share) => from + (to - from) * share);

        public static Tween To<T>(T target, Func<T, Vector3> get, Action<T, Vector3> set, Vector3 end, float seconds) where T : class =>
            Tween.To(target, get, set, end, seconds, static (from, to, share) => from + (to - from) * share);

        public static Tween To<T>(T target, Func<T, Color> get, Action<T, Color> set, Color end, float seconds) where T : class =>
            Tween.To(target, get, set, end, seconds, Color.Lerp);

        /// <summary>
        /// Tweens a value of any type; <paramref name="mix"/> interpolates between two, for shares from 0 to 1 and slightly outside.
        /// </summary>
        public static Tween To<T, TValue>(T target, Func<T, TValue> get, Action<T, TValue> set, TValue end, float seconds,
            Func<TValue, TValue, float, TValue> mix) where T : class =>
            new ValueTween<T, TValue>(target, get, set, end, seconds, mix, Ease.OutQuad);

        /// <summary>Calls back with a progress from 0 to 1, for animations of more than a single value.</summary>
        public static Tween Run<T>(T target, Action<T, float> show, float seconds) where T : class =>
            Tween.To(target, static _ => 0f, show, 1, seconds).With(Ease.Linear);

        /// <summary>Pushes a value away, from where it swings back to its original.</summary>
        /// <param name="vibrato">Swings a second.</param>
        /// <param name="elasticity">Size of the swing to the opposite side, from 0 (none) to 1.</param>
        public static Tween Punch<T>(T target, Func<T, Vector3> get, Action<T, Vector3> set, Vector3 push, float seconds,
            int vibrato = 10, float elasticity = 1) where T : class
        {
            PunchOscillation swing = new(push, seconds, vibrato, elasticity);
            return Tween.To(target, get, set, default, seconds, (from, _, share) => from + swing.At(share)).With(Ease.Linear);
        }

        /// <summary>Shakes a value around its original.</summary>
        /// <param name="strength">The largest offset on each axis.</param>
        /// <param name="vibrato">Changes of direction a second.</param>
        /// <param name="randomness">Degrees by which a change of direction may differ from the way straight back.</param>
        public static Tween Shake<T>(T target, Func<T, Vector3> get, Action<T, Vector3> set, Vector3 strength, float seconds,
            int vibrato = 10, float randomness = 90, bool fadeOut = true) where T : class
        {
            RandomShake tremble = new(strength, seconds, vibrato, randomness, fadeOut);
            return Tween.To(target, get, set, default, seconds, (from, _, share) => from + tremble.At(share)).With(Ease.Linear);
        }
    }
}
