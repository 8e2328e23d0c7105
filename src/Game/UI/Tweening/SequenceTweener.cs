using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>
/// An animation that a template brings along. Its groups play one after another; what one group holds plays together. It is
/// built when it is first asked for, goes on where it was paused, and is built anew after its end.
/// </summary>
public sealed class SequenceTweener : Component
{
    private Sequence? sequence;

    public IReadOnlyList<IReadOnlyList<TweenClip>> Groups { get; set; } = [];
    public TweenClock Clock { get; set; }

    /// <summary>Seconds before the whole animation.</summary>
    public float Delay { get; set; }

    /// <summary>How many times the whole animation plays; <see cref="Tween.Endless"/> for a pulse or a glow.</summary>
    public int Loops { get; set; } = 1;
    public LoopMode LoopMode { get; set; }

    // What it does by itself.
    public TweenCommandType WhenCreated { get; set; }
    public TweenCommandType WhenEnabled { get; set; }
    public TweenCommandType WhenStarted { get; set; }
    public TweenCommandType WhenDisabled { get; set; }
    public TweenCommandType WhenDestroyed { get; set; }

    /// <summary>Raised when it begins or goes on.</summary>
    public event Action? OnPlay;

    /// <summary>Raised when it begins for the first time.</summary>
    public event Action? OnStarted;
    public event Action? OnPause;

    /// <summary>Raised when it is back at its start.</summary>
    public event Action? OnRewind;

    /// <summary>Raised at its end, in either direction; at once when there is nothing to play.</summary>
    public event Action? OnComplete;
    public event Action? OnKill;

    public bool IsPlaying => sequence is { IsPlaying: true };

    /// <summary>The length without the delay, of one round if there is no last one; 0 before it is built.</summary>
    public double Duration => sequence is null ? 0 : double.IsFinite(sequence.FullDuration) ? sequence.FullDuration : sequence.Duration;

    /// <summary>How far it is, from 0 to 1. Setting it pauses there.</summary>
    [NotAuthored]
    public double Progress
    {
        get => Duration > 0 ? sequence!.Position / Duration : 0;
        set => sequence?.GoTo(value * Duration);
    }

    /// <summary>How fast it plays; each run begins at 1.</summary>
    [NotAuthored]
    public float TimeScale
    {
        get => sequence?.Speed ?? 1;
        set => sequence?.Speed = value;
    }

    public void Play() => Run(static built => built.Play());

    /// <summary>Plays from the start, the delay included.</summary>
    public void Restart() => Run(static built => built.Restart());

    public void PlayForward() => Run(static built => built.PlayForward());

    /// <summary>Jumps to the end and plays from there to the start.</summary>
    public void PlayBackwards()
    {
        if (Build().FullDuration == 0) OnRewind.Raise(this);
        Run(built =>
        {
            built.GoTo(Duration);
            built.PlayBackwards();
        });
    }

    public void Pause() => sequence?.Pause();

    /// <summary>Goes back to the start and stays there.</summary>
    public void Rewind() => Build().Rewind();

    /// <summary>Jumps to the end.</summary>
    public void Complete() => Build().Complete();

    /// <summary>Stops where it is; the next run is built anew.</summary>
    public void Kill() => sequence?.Kill();

    protected override void OnCreate() => Do(WhenCreated);
    protected override void OnEnable() => Do(WhenEnabled);
    protected override void OnStart() => Do(WhenStarted);
    protected override void OnDisable() => Do(WhenDisabled);

    protected override void OnDestroy()
    {
        Do(WhenDestroyed);
        Kill();
    }

    private void Run(Action<Sequence> run)
    {
        var built = Build();
        if (built.FullDuration > 0) run(built);
        else built.Complete();
    }

    private Sequence Build()
    {
        if (sequence is not null) return sequence;
        var built = new Sequence().For(this).On(Clock).After(Delay).Repeat(Loops, LoopMode);
        foreach (var group in Groups)
        {
            Sequence together = new();
            foreach (var clip in group)
                if (!clip.Mute) together.Insert(0, clip.Create(Object));
            built.Append(together);
        }
        built.Pause();
        built.Played += () => OnPlay.Raise(this);
        built.Started += () => OnStarted.Raise(this);
        built.Paused += () => OnPause.Raise(this);
        built.Rewound += () => OnRewind.Raise(this);
        built.Completed += () =>
        {
            sequence = null; // who plays it again from here gets a new run
            OnComplete.Raise(this);
        };
        built.Killed += () =>
        {
            if (sequence == built) sequence = null;
            OnKill.Raise(this);
        };
        return sequence = built;
    }

    private void Do(TweenCommandType command)
    {
        Action? order = command switch
        {
            TweenCommandType.Play => Play,
            TweenCommandType.Restart => Restart,
            TweenCommandType.Pause => Pause,
            TweenCommandType.PlayForward => PlayForward,
            TweenCommandType.PlayBackwards => PlayBackwards,
            TweenCommandType.Rewind => Rewind,
            TweenCommandType.Complete => Complete,
            _ => null,
        };
        order?.Invoke();
    }
}
