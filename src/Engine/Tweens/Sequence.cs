namespace Farshot.Engine.Tweens;

/// <summary>
/// Timeline of tweens, pauses and callbacks. Build it at once: <c>new Sequence().Append(a).Join(b).Wait(0.2f).Call(Open)</c>. Its own
/// ease is applied to the time of the whole sequence.
/// </summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> parts = []; // sorted by start
    private double lastStart;
    private double shownTime = -1;
    private int shownRound;
    private int added;

    public Sequence() : base(null, Ease.Linear) { }

    /// <summary>Adds a tween at the end.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a tween that starts together with the last one added.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    /// <summary>Adds a tween that starts at a time of the sequence.</summary>
    public Sequence Insert(double at, Tween tween)
    {
        tween.Nest();
        lastStart = at;
        return Add(new(at + tween.Delay, tween.FullDuration, tween, null));
    }

    /// <summary>Adds a pause at the end.</summary>
    public Sequence Wait(float seconds)
    {
        RequireFree();
        lastStart = Duration;
        Duration += Math.Max(0, seconds);
        return this;
    }

    /// <summary>Adds a callback at the present end, called each time the sequence passes it.</summary>
    public Sequence Call(Action action) => Call(Duration, action);

    public Sequence Call(double at, Action action) => Add(new(at, 0, null, action));

    /// <summary>
    /// Sets the target: the sequence ends with it, and can be killed by it. Without one it ends when the targets of all its tweens
    /// are gone.
    /// </summary>
    public Sequence For(object target)
    {
        Target = target;
        return this;
    }

    public override void Kill(bool complete = false)
    {
        base.Kill(complete);
        foreach (var part in parts) part.Tween?.Kill();
    }

    internal override bool IsOrphan => base.IsOrphan || HasOnlyOrphans();

    internal override void KillFor(object target, bool complete)
    {
        base.KillFor(target, complete);
        if (IsKilled) return;
        foreach (var part in parts) part.Tween?.KillFor(target, complete);
    }

    internal override void AddRounds(int rounds)
    {
        added = rounds * RoundsOfOneRun;
        PassOnRounds();
    }

    /// <summary>Plays all rounds up to this time, so that no tween and no callback is skipped.</summary>
    private protected override void Apply(int round, float share, bool silent)
    {
        while (shownRound < round && !IsKilled)
        {
            Run(IsMirrored(shownRound) ? 0 : Duration, 0, silent);
            shownRound++;
            if (LoopMode is LoopMode.BackAndForth) continue;
            PassOnRounds();
            ResetParts();
        }
        while (shownRound > round && !IsKilled)
        {
            Run(IsMirrored(shownRound) ? Duration : 0, 0, silent);
            shownRound--;
            if (LoopMode is LoopMode.BackAndForth) continue;
            PassOnRounds();
            Run(Duration, 0, silent: true);
            shownTime = double.PositiveInfinity;
        }
        var time = Math.Clamp(share, 0, 1) * Duration;
        Run(time, share * Duration - time, silent);
    }

    private protected override void Undo()
    {
        shownRound = 0;
        PassOnRounds();
        ResetParts();
    }

    private Sequence Add(Part part)
    {
        RequireFree();
        parts.Insert(parts.FindLastIndex(other => other.Start <= part.Start) + 1, part);
        Duration = Math.Max(Duration, part.End);
        return this;
    }

    private void Run(double time, double beyond, bool silent)
    {
        var from = shownTime;
        shownTime = time;
        if (time >= from) RunForward(from, time, beyond, silent);
        else RunBackwards(from, time, beyond, silent);
    }

    private void RunForward(double from, double time, double beyond, bool silent)
    {
        for (var i = 0; i < parts.Count && !IsLater(parts[i].Start, time) && !IsKilled; i++)
        {
            var part = parts[i];
            if (IsLater(from, part.End)) continue;
            if (part.Tween is { } tween) tween.Show(Math.Min(time - part.Start, part.Length), Beyond(part, beyond), silent);
            else if (IsLater(part.Start, from) && !silent) part.Action.Raise(this);
        }
    }

    private void RunBackwards(double from, double time, double beyond, bool silent)
    {
        for (var i = parts.Count - 1; i >= 0 && !IsKilled; i--)
        {
            var part = parts[i];
            if (!IsLater(from, part.Start) || IsLater(time, part.End)) continue;
            if (part.Tween is not { } tween)
            {
                if (!silent) part.Action.Raise(this);
                continue;
            }
            tween.Show(Math.Max(time - part.Start, 0), Beyond(part, beyond), silent);
            if (IsLater(part.Start, time)) tween.Reset();
        }
    }

    /// <summary>Where the sequence's ease overshoots an end, the tweens that touch this end overshoot too.</summary>
    private double Beyond(Part part, double beyond) => (beyond > 0 && part.End >= Duration) || (beyond < 0 && part.Start <= 0) ? beyond : 0;

    private void ResetParts()
    {
        for (var i = parts.Count - 1; i >= 0; i--) parts[i].Tween?.Reset();
        shownTime = -1;
    }

    private void PassOnRounds()
    {
        foreach (var part in parts) part.Tween?.AddRounds(added + (LoopMode is LoopMode.AddUp ? shownRound : 0));
    }

    private bool HasOnlyOrphans()
    {
        var hasTweens = false;
        foreach (var part in parts)
        {
            if (part.Tween is null) continue;
            if (!part.Tween.IsOrphan) return false;
            hasTweens = true;
        }
        return hasTweens;
    }

    private readonly record struct Part(double Start, double Length, Tween? Tween, Action? Action)
    {
        public double End => Start + Length;
    }
}
