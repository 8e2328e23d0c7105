namespace Farshot.Engine;

public enum Clock { Scaled, Unscaled, Real }

/// <summary>Game time: scaled, unscaled and real clock in seconds, the time scale, and the accumulator of fixed physics steps.</summary>
public sealed class FrameTime(TimeProvider realTime)
{
    /// <summary>The usual duration of a physics step.</summary>
    public const double FixedDelta = 0.02;

    private const double ShortestStep = 0.001;
    private const double LongestDelta = 0.1; // a stall or a dragged window must not make the game jump

    private readonly long origin = realTime.GetTimestamp();
    private readonly List<ScaleRequest> requests = [];
    private double owed;

    public long Frame { get; private set; }
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public double Scaled { get; private set; }
    public double Unscaled { get; private set; }
    public double Real => realTime.GetElapsedTime(origin).TotalSeconds;

    /// <summary>The calendar of the player's machine, which may be set forwards and back.</summary>
    public DateTimeOffset UtcNow => realTime.GetUtcNow();

    /// <summary>The time zone of the player's machine.</summary>
    public TimeZoneInfo TimeZone => realTime.LocalTimeZone;

    /// <summary>Duration of a physics step, between 0.001 and 0.1 seconds. Longer steps are cheaper and less exact.</summary>
    public double StepLength { get; set => field = double.IsFinite(value) ? Math.Clamp(value, ShortestStep, LongestDelta) : FixedDelta; } = FixedDelta;

    /// <summary>Interpolation factor between the last physics step and the next, from 0 to 1.</summary>
    public float BetweenSteps => (float)Math.Clamp(owed / StepLength, 0, 1);

    public double this[Clock clock] => clock switch
    {
        Clock.Scaled => Scaled,
        Clock.Unscaled => Unscaled,
        _ => Real,
    };

    /// <summary>The lowest requested scale; 1 without a request.</summary>
    public float Scale
    {
        get
        {
            if (requests.Count == 0) return 1;
            var lowest = float.MaxValue;
            foreach (var request in requests) lowest = Math.Min(lowest, request.Scale);
            return lowest;
        }
    }

    /// <summary>Slows or stops scaled time until the request is disposed. Of several requests the lowest scale applies.</summary>
    public ScaleRequest RequestScale(float scale)
    {
        ScaleRequest request = new(requests) { Scale = scale };
        requests.Add(request);
        return request;
    }

    internal void Advance(double delta)
    {
        Frame++;
        UnscaledDelta = (float)(delta = Math.Clamp(delta, 0, LongestDelta));
        var scale = Scale;
        Delta = UnscaledDelta * scale;
        Unscaled += delta;
        Scaled += delta * scale;
        owed += delta * scale;
    }

    internal bool TakeFixedStep()
    {
        if (owed < StepLength - 1e-6) return false; // tolerance for rounding errors, for frames of exactly one step
        owed -= StepLength;
        return true;
    }

    /// <summary>A request for a time scale, which can be changed and ends when it is disposed.</summary>
    public sealed class ScaleRequest : IDisposable
    {
        private readonly List<ScaleRequest> requests;

        internal ScaleRequest(List<ScaleRequest> requests) => this.requests = requests;

        public float Scale { get; set => field = Math.Max(0, value); }

        public void Dispose() => requests.Remove(this);
    }
}
