using Farshot.Engine;
using Farshot.Engine.Tweens;
using Newtonsoft.Json;

namespace Farshot.Game.UI.Tweening;

/// <summary>
/// Animation player for clips defined as data: groups of clips, one after another. The sequence is built when it is first
/// played, continues after a pause, and is built again after its end.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class SequenceTweener : Component
{
    [Inject] private readonly MotionFiles files = null!;

    private string? unread;

    /// <summary>Name of the motion file with the animation, without extension. Setting it reads the file again.</summary>
    public string? Motion { get; set => unread = field = value; }

    [JsonProperty] public AutoCommandField Autoplay { get; set; } = new();

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<TweenGroup> Groups { get; set; } = [new() { ParallelAnimations = [new()] }];

    /// <summary>Raised when the animation starts or continues.</summary>
    [JsonProperty] public TweenEvent OnPlay { get; private set; } = new();

    /// <summary>Raised when the animation plays for the first time.</summary>
    [JsonProperty("OnStart")] public TweenEvent OnStarted { get; private set; } = new();
    [JsonProperty] public TweenEvent OnPause { get; private set; } = new();

    /// <summary>Raised when the animation is back at its start, and by <see cref="PlayBackwards"/> when there is nothing to play.</summary>
    [JsonProperty] public TweenEvent OnRewind { get; private set; } = new();

    /// <summary>Raised at the end, in either direction, and at once when there is nothing to play.</summary>
    [JsonProperty] public TweenEvent OnComplete { get; private set; } = new();
    [JsonProperty] public TweenEvent OnKill { get; private set; } = new();

    /// <summary>The built animation; null before the first play and after the end.</summary>
    public Sequence? Sequence { get; private set; }

    /// <summary>Seconds before the whole animation; applied by the next build.</summary>
    public float Delay { get; set; }

    /// <summary>The clock of the animation; applied by the next build.</summary>
    public TweenClock Clock { get; set; }

    public bool IsPlaying => Sequence is { IsPlaying: true };
    public bool IsBackwards => Sequence is { IsBackwards: true };

    /// <summary>Duration with all loops, without the delay; 0 before the animation is built.</summary>
    public double Duration => Sequence?.FullDuration ?? 0;

    /// <summary>Progress of the animation, from 0 to 1. Setting it pauses there.</summary>
    [NotAuthored]
    public double Progress
    {
        get => Duration > 0 ? Sequence!.Position / Duration : 0;
        set => Sequence?.GoTo(value * Duration);
    }

    /// <summary>Playback speed. Each build resets it to 1.</summary>
    [NotAuthored]
    public float TimeScale
    {
        get => Sequence?.Speed ?? 1;
        set => Sequence?.Speed = value;
    }

    public IEnumerable<TweenElement> ElementsAll
    {
        get
        {
            Read();
            return Groups.SelectMany(static group => group.ParallelAnimations);
        }
    }

    public IEnumerable<TweenElement> GetTweensSetupById(string id) => ElementsAll.Where(element => element.GetClip().ClipId == id);

    /// <summary>The first element with this id. Its values may be changed before the animation is built.</summary>
    public TweenElement? GetTweenSetupById(string id) => GetTweensSetupById(id).FirstOrDefault();

    public void Play() => Run(OnComplete, static sequence => sequence.Play());

    /// <summary>Plays from the start, including the delay.</summary>
    public void Restart() => Run(OnComplete, static sequence => sequence.Restart());

    public void PlayForward() => Run(OnComplete, static sequence => sequence.PlayForward());

    /// <summary>Jumps to the end and plays from there to the start.</summary>
    public void PlayBackwards() => Run(OnRewind, static sequence =>
    {
        sequence.GoTo(sequence.FullDuration);
        sequence.PlayBackwards();
    });

    public void Pause() => Sequence?.Pause();

    /// <summary>Jumps to the start and stops there.</summary>
    public void Rewind() => Create().Rewind();

    /// <summary>Jumps to the end.</summary>
    public void Complete() => Create().Complete();

    /// <summary>Stops at the present state; the next play builds the animation again.</summary>
    public void Kill() => Sequence?.Kill();

    /// <summary>Completes when the animation is complete or killed; at once when nothing is playing.</summary>
    public Task WaitForCompletion() => IsPlaying ? Sequence!.Completion() : Task.CompletedTask;

    internal void Apply(TweenCommandType command)
    {
        Action apply = command switch
        {
            TweenCommandType.None => static () => { }
            ,
            TweenCommandType.Play => Play,
            TweenCommandType.Restart => Restart,
            TweenCommandType.Pause => Pause,
            TweenCommandType.PlayForward => PlayForward,
            TweenCommandType.PlayBackwards => PlayBackwards,
            TweenCommandType.Rewind => Rewind,
            TweenCommandType.Complete => Complete,
            _ => throw new ArgumentOutOfRangeException(nameof(command), command, "There is no such command."),
        };
        apply();
    }

    protected override void OnCreate()
    {
        Read();
        Autoplay.ApplyCommand(Autoplay.WhenCreated, this);
    }

    protected override void OnEnable() => Autoplay.ApplyCommand(Autoplay.WhenEnabled, this);
    protected override void OnStart() => Autoplay.ApplyCommand(Autoplay.WhenStarted, this);
    protected override void OnDisable() => Autoplay.ApplyCommand(Autoplay.WhenDisabled, this);

    protected override void OnDestroy()
    {
        Autoplay.ApplyCommand(Autoplay.WhenDestroyed, this);
        Kill();
    }

    private void Run(TweenEvent nothingToPlay, Action<Sequence> run)
    {
        var sequence = Create();
        if (sequence.FullDuration > 0) run(sequence);
        else nothingToPlay.Invoke(this, hasPlayed: false);
    }

    private Sequence Create()
    {
        if (Sequence is not null) return Sequence;
        Read();
        var built = new Sequence().For(this).On(Clock).After(Delay);
        foreach (var group in Groups)
        {
            Sequence together = new();
            foreach (var element in group.ParallelAnimations)
                if (!element.Mute) together.Insert(0, element.GetClip().Create(Object));
            built.Append(together);
        }
        built.Pause();
        built.Played += () => OnPlay.Invoke(this);
        built.Started += () => OnStarted.Invoke(this);
        built.Paused += () => OnPause.Invoke(this);
        built.Rewound += () => OnRewind.Invoke(this);
        built.Completed += () =>
        {
            Sequence = null; // a listener that restarts the animation needs a new sequence
            OnComplete.Invoke(this);
        };
        built.Killed += () =>
        {
            if (Sequence == built) Sequence = null;
            OnKill.Invoke(this);
        };
        return Sequence = built;
    }

    /// <summary>Reads the motion file. An unreadable file is logged, and the animation stays empty.</summary>
    private void Read()
    {
        if (unread is not { } motion) return;
        unread = null;
        try { files.Read(motion, this); }
        catch (InvalidDataException error)
        {
            Log.Error($"{this} does not move", error);
            Groups = [];
        }
    }
}
