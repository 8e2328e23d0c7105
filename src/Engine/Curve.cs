namespace Farshot.Engine;

/// <summary>An animation curve: a value over time, interpolated between keys with tangents.</summary>
public sealed class Curve
{
    private readonly Key[] keys;

    public Curve(params ReadOnlySpan<Key> keys)
    {
        this.keys = keys.ToArray();
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public IReadOnlyList<Key> Keys => keys;

    /// <summary>Extrapolation before the first key and after the last.</summary>
    public CurveEnd Before { get; init; }
    public CurveEnd After { get; init; }

    /// <summary>A constant value.</summary>
    public static Curve Constant(float value) => new(new Key(0, value));

    public static implicit operator Curve(float value) => Constant(value);

    /// <summary>Linear segments between points.</summary>
    public static Curve Straight(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new Key[points.Length];
        for (var i = 0; i < keys.Length; i++)
            keys[i] = new(points[i].Time, points[i].Value, i == 0
                ? 0 : Slope(points[i - 1], points[i]), i == keys.Length - 1 ? 0 : Slope(points[i], points[i + 1]));
        return new(keys);

        static float Slope((float Time, float Value) from, (float Time, float Value) to) => (to.Value - from.Value) / (to.Time - from.Time);
    }

    /// <summary>Eased segments between points, with flat tangents at each point.</summary>
    public static Curve Smooth(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new Key[points.Length];
        for (var i = 0; i < keys.Length; i++) keys[i] = new(points[i].Time, points[i].Value);
        return new(keys);
    }

    public float this[float time]
    {
        get
        {
            if (keys.Length == 0) return 0;
            if (keys.Length == 1) return keys[0].Value;
            time = Fold(time);
            if (time <= keys[0].Time) return keys[0].Value;
            for (var i = 1; i < keys.Length; i++)
                if (time < keys[i].Time) return Between(in keys[i - 1], in keys[i], time);
            return keys[^1].Value;
        }
    }

    /// <summary>Maps a time outside the keys into their range, according to the extrapolation.</summary>
    private float Fold(float time)
    {
        var (start, length) = (keys[0].Time, keys[^1].Time - keys[0].Time);
        var end = time < start ? Before : time > start + length ? After : CurveEnd.Hold;
        if (end is CurveEnd.Hold || length <= 0) return time;
        var turns = (time - start) / length;
        var whole = MathF.Floor(turns);
        var rest = turns - whole;
        return start + length * (end is CurveEnd.Mirror && (long)whole % 2 != 0 ? 1 - rest : rest);
    }

    private static float Between(in Key from, in Key to, float time)
    {
        if (float.IsInfinity(from.SlopeOut) || float.IsInfinity(to.SlopeIn)) return from.Value; // a step
        var span = to.Time - from.Time;
        var reachOut = (from.Weighted & CurveWeights.Out) != 0 ? from.WeightOut : Key.Third;
        var reachIn = (to.Weighted & CurveWeights.In) != 0 ? to.WeightIn : Key.Third;
        var t = (time - from.Time) / span;
        if (reachOut != Key.Third || reachIn != Key.Third) t = Solve(t, reachOut, 1 - reachIn);
        return Bezier(from.Value, from.Value + from.SlopeOut * span * reachOut, to.Value - to.SlopeIn * span * reachIn, to.Value, t);
    }

    /// <summary>Solves the Bézier time of a weighted segment for its parameter.</summary>
    private static float Solve(float share, float first, float second)
    {
        var (low, high) = (0f, 1f);
        for (var i = 0; i < 20; i++)
        {
            var middle = (low + high) / 2;
            if (Bezier(0, first, second, 1, middle) < share) low = middle;
            else high = middle;
        }
        return (low + high) / 2;
    }

    private static float Bezier(float a, float b, float c, float d, float t)
    {
        var s = 1 - t;
        return s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d;
    }

    /// <summary>A key of the curve with its tangents on both sides.</summary>
    public readonly record struct Key(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0)
    {
        internal const float Third = 1 / 3f;

        /// <summary>The tangents' length as a share of the neighbouring segment; used only where Weighted says so.</summary>
        public float WeightIn { get; init; } = Third;
        public float WeightOut { get; init; } = Third;
        public CurveWeights Weighted { get; init; }
    }
}

public enum CurveEnd { Hold, Repeat, Mirror }

[Flags]
public enum CurveWeights { None = 0, In = 1, Out = 2 }
