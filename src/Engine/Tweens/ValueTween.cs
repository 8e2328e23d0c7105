namespace Farshot.Engine.Tweens;

/// <summary>Tween of a single value, from its value at the start to an end value.</summary>
internal sealed class ValueTween<TTarget, TValue> : Tween where TTarget : class
{
    private readonly TTarget target;
    private readonly Func<TTarget, TValue> get;
    private readonly Action<TTarget, TValue> set;
    private readonly Func<TValue, TValue, float, TValue> mix;
    private readonly TValue end;
    private TValue start = default!;
    private int added;
    private bool hasBegun;
    private bool isBroken;

    public ValueTween(TTarget target, Func<TTarget, TValue> get, Action<TTarget, TValue> set, TValue end, float seconds,
        Func<TValue, TValue, float, TValue> mix, Ease ease) : base(target, ease)
    {
        this.target = target;
        this.get = get;
        this.set = set;
        this.mix = mix;
        this.end = end;
        Duration = Math.Max(0, seconds);
    }

    private protected override void Apply(int round, float share, bool silent) =>
        Write(share + added + (LoopMode is LoopMode.AddUp ? round : 0));

    private protected override void Undo() => Write(added);

    internal override void AddRounds(int rounds) => added = rounds * RoundsOfOneRun;

    /// <summary>A setter that throws is logged once. The time of the tween continues, so that awaiting callers are not blocked.</summary>
    private void Write(float share)
    {
        if (isBroken || IsOrphan) return;
        try
        {
            if (!hasBegun) start = get(target);
            hasBegun = true;
            set(target, mix(start, end, share));
        }
        catch (Exception error)
        {
            isBroken = true;
            Log.Error($"{this}", error);
        }
    }
}
