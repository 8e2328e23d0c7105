namespace Farshot.Engine.Tweens;

/// <summary>One value on its way from what it is when the tween starts to an end.</summary>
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
        (this.target, this.get, this.set, this.mix, this.end) = (target, get, set, mix, end);
        Duration = Math.Max(0, seconds);
    }

    private protected override void Apply(int round, float share, bool silent) =>
        Write(share + added + (LoopMode is LoopMode.AddUp ? round : 0));

    private protected override void Undo() => Write(added);

    internal override void AddRounds(int rounds) => added = rounds * RoundsOfOneRun;

    /// <summary>A value that cannot be written is logged once; the tween's time goes on, for the sake of whoever waits for it.</summary>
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
