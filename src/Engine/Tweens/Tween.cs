namespace Farshot.Engine.Tweens;

/// <summary>
/// Base of the tweens: an animation of one value (created by <c>Tween.To</c>, <c>transform.MoveTo</c> and similar methods), or a <see
/// cref="Sequence"/> of tweens. It starts automatically in the frame of its creation, unless it is paused or added to a sequence. It
/// is killed when it is complete or its target is gone.
/// </summary>
public abstract class Tween
{
    public const int Endless = -1;

    private readonly Tweens runner = Tweens.Here;
    private List<(TaskCompletionSource End, CancellationToken Cancel)>? waits;
    private double lastSeen;
    private double waited;
    private double shown = -1; // below 0 until the first value is applied
    private bool isOrphaned;
    private bool hasStarted;
    private bool hasPlayed;

    private protected Tween(object? target, Ease ease)
    {
        (Target, Ease) = (target, ease);
        lastSeen = runner.Now(Clock);
        runner.Add(this);
    }

    /// <summary>The object that the tween changes; the tween is killed with it.</summary>
    public object? Target { get; private protected set; }

    /// <summary>The length of one round in seconds.</summary>
    public double Duration { get; private protected set; }

    public int Loops { get; internal set; } = 1;
    public LoopMode LoopMode { get; internal set; }
    public float Delay { get; internal set; }
    public Ease Ease { get; internal set; }
    public TweenClock Clock { get; internal set => (field, lastSeen) = (value, runner.Now(value)); }

    /// <summary>Time scale of this tween; 2 is twice as fast.</summary>
    public float Speed { get; set => field = Math.Max(0, value); } = 1;

    /// <summary>The length of all rounds together, without the delay.</summary>
    public double FullDuration => Loops == Endless && Duration > 0 ? double.PositiveInfinity : Duration * Math.Abs(Loops);

    /// <summary>Seconds of the full duration that have been played.</summary>
    public double Position => Math.Max(0, shown);

    public bool IsPlaying { get; private set; } = true;
    public bool IsBackwards { get; private set; }
    public bool IsKilled { get; private set; }

    internal Component? Owner { get; set; }
    internal bool IsKept { get; set; }
    internal bool IsNested { get; private set; }

    /// <summary>Raised before the first value is applied.</summary>
    public event Action? Started;

    /// <summary>Raised when the tween begins to play, after its delay, and after every pause.</summary>
    public event Action? Played;

    public event Action? Updated;
    public event Action? Paused;

    /// <summary>Raised when the tween is back at its start, by a rewind or by playing backwards.</summary>
    public event Action? Rewound;

    /// <summary>Raised at the end of the last round, and when a backwards run reaches the start.</summary>
    public event Action? Completed;

    public event Action? Killed;

    /// <summary>Continues in the present direction.</summary>
    public void Play()
    {
        if (IsKilled || IsPlaying) return;
        IsPlaying = true;
        lastSeen = runner.Now(Clock);
    }

    public void PlayForward()
    {
        IsBackwards = false;
        Play();
    }

    /// <summary>Plays backwards from the present position to the start.</summary>
    public void PlayBackwards()
    {
        IsBackwards = true;
        Play();
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        IsPlaying = hasPlayed = false;
        Paused.Raise(this);
    }

    /// <summary>Plays from the start, including the delay.</summary>
    public void Restart()
    {
        if (IsKilled) return;
        GoToStart();
        PlayForward();
    }

    /// <summary>Returns to the start, including the delay, and pauses.</summary>
    public void Rewind()
    {
        if (IsKilled) return;
        GoToStart();
        Rewound.Raise(this);
    }

    /// <summary>Jumps to a time of the full duration and pauses. Callbacks in between are skipped.</summary>
    public void GoTo(double seconds)
    {
        if (IsKilled) return;
        (waited, IsPlaying, hasPlayed) = (Delay, false, false);
        Show(Math.Clamp(seconds, 0, FullDuration), silent: true);
    }

    /// <summary>Jumps to the end, or to the end of the present round if the tween is endless. Callbacks in between are called.</summary>
    public void Complete()
    {
        if (IsKilled) return;
        IsBackwards = false;
        Show(double.IsFinite(FullDuration) ? FullDuration : (Math.Floor(Position / Duration) + 1) * Duration);
        if (!IsNested) Finish();
    }

    /// <summary>Ends the tween at its present value, or at its end value.</summary>
    public virtual void Kill(bool complete = false)
    {
        if (complete) Complete();
        if (IsKilled) return;
        IsKilled = true;
        IsPlaying = false;
        Killed.Raise(this);
        EndWaits();
    }

    /// <summary>Completes when the tween is completed or killed. Cancelling kills the tween.</summary>
    public Task Completion(CancellationToken cancel = default)
    {
        if (IsKilled) return cancel.IsCancellationRequested ? Task.FromCanceled(cancel) : Task.CompletedTask;
        TaskCompletionSource end = new();
        (waits ??= []).Add((end, cancel));
        return end.Task;
    }

    public override string ToString() => $"{GetType().Name} of {Target ?? "nothing"}";

    /// <summary>Applies one moment of a round; the share is eased and may lie outside 0 to 1.</summary>
    private protected abstract void Apply(int round, float share, bool silent);

    /// <summary>Restores the original value.</summary>
    private protected abstract void Undo();

    /// <summary>Adds the rounds of a sequence that repeats with <see cref="LoopMode.AddUp"/>.</summary>
    internal abstract void AddRounds(int rounds);

    private protected int RoundsOfOneRun => LoopMode switch
    {
        LoopMode.AddUp => Loops,
        LoopMode.BackAndForth => Loops % 2,
        _ => 1,
    };

    internal virtual bool IsOrphan => Owner is { IsRunning: false } || ObjectOf(Target) is { IsDestroyed: true } || Target is Entity { IsDestroyed: true };

    internal virtual void KillFor(object target, bool complete)
    {
        if (Target == target || (target is SceneObject whole && ObjectOf(Target) == whole)) Kill(complete);
    }

    /// <summary>Adds the tween to a sequence, which controls it from now on.</summary>
    internal void Nest()
    {
        RequireFree();
        IsNested = true;
        if (Loops == Endless) Loops = 1; // an endless tween would keep the rest of the sequence from playing
    }

    internal void RequireFree()
    {
        if (IsNested || IsKilled) throw new InvalidOperationException($"{this} is {(IsKilled ? "over" : "part of a sequence")}.");
    }

    internal void Advance()
    {
        if (IsNested || IsKilled) return;
        var passed = (runner.Now(Clock) - lastSeen) * Speed;
        lastSeen = runner.Now(Clock);
        if (IsAbandoned()) Kill();
        if (!IsPlaying || isOrphaned || IsInDelay(ref passed)) return;
        if (!hasPlayed)
        {
            hasPlayed = true;
            Played.Raise(this);
        }
        var position = IsBackwards ? Position - passed : Position + passed;
        Show(position);
        if (IsPlaying && shown == (IsBackwards ? 0 : FullDuration)) Finish();
    }

    /// <summary>Moves to a time of the full duration. <paramref name="beyond"/> is the time outside the ends when an outer ease overshoots.</summary>
    internal void Show(double position, double beyond = 0, bool silent = false)
    {
        if (IsKilled) return;
        if (!silent && !hasStarted)
        {
            hasStarted = true;
            Started.Raise(this);
        }
        position = !IsLater(FullDuration, position) ? FullDuration : IsLater(position, 0) ? position : 0;
        var before = shown;
        shown = position;
        var round = Duration > 0 ? (int)Math.Min(position / Duration, Loops == Endless ? int.MaxValue : Loops - 1) : 0;
        var isMirrored = IsMirrored(round);
        var share = 1f;
        if (Duration > 0)
        {
            var progress = Math.Clamp(position / Duration - round, 0, 1);
            share = Ease.At((float)(isMirrored ? 1 - progress : progress)) + (float)((isMirrored ? -beyond : beyond) / Duration);
        }
        Apply(round, share, silent);
        if (silent) return;
        Updated.Raise(this);
        var hasArrived = (position >= FullDuration && before < FullDuration) || (position <= 0 && before > 0);
        if (IsNested && hasArrived) Announce();
    }

    /// <summary>Resets to before the start, without callbacks.</summary>
    internal void Reset()
    {
        if (shown < 0) return;
        shown = -1;
        Undo();
    }

    /// <summary>Whether a time is later than another, with a tolerance for rounding: 6 frames of 1/60 make 0.1.</summary>
    private protected static bool IsLater(double time, double than) => time > than + 1e-6;

    private protected bool IsMirrored(int round) => LoopMode is LoopMode.BackAndForth && round % 2 == 1;

    private static SceneObject? ObjectOf(object? target) => target switch
    {
        SceneObject whole => whole,
        Component part => part.Object,
        Transform place => place.Object,
        _ => null,
    };

    private void GoToStart()
    {
        Reset();
        (waited, IsPlaying, hasPlayed) = (0, false, false);
    }

    private bool IsInDelay(ref double passed)
    {
        if (IsBackwards || waited >= Delay) return false;
        waited += passed;
        if (IsLater(Delay, waited)) return true;
        passed = Math.Max(0, waited - Delay);
        waited = Delay;
        return false;
    }

    private bool IsAbandoned()
    {
        if (waits is not null)
            foreach (var wait in waits)
                if (wait.Cancel.IsCancellationRequested) return true;
        // One frame of delay: by then the cancellation tokens of destroyed objects are cancelled, so that a method which awaits with one ends
        // instead of continuing.
        var wasOrphaned = isOrphaned;
        isOrphaned = IsOrphan;
        return wasOrphaned && isOrphaned;
    }

    private void Finish()
    {
        IsPlaying = hasPlayed = false;
        if (IsBackwards) Rewound.Raise(this);
        Announce();
        if (!IsPlaying && !IsKept) Kill();
    }

    private void Announce()
    {
        Completed.Raise(this);
        EndWaits();
    }

    private void EndWaits()
    {
        if (waits is null) return;
        var ended = waits;
        waits = null;
        foreach (var (end, cancel) in ended)
        {
            if (cancel.IsCancellationRequested) end.TrySetCanceled(cancel);
            else end.TrySetResult();
        }
    }
}
