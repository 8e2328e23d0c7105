using Farshot.Engine.Models;
using Farshot.Engine.Tweens;

namespace Farshot.Engine.Animation;

/// <summary>
/// Plays a <see cref="StateMachine"/> on the <see cref="Figure"/> of its object, on parts of a screen, or on both. Disabled
/// it keeps its state; when its object is deactivated, it restarts from the first state.
/// </summary>
public sealed class Animator : Component
{
    [Inject] private readonly Animations animations = null!;

    private readonly Queue<Notice> notices = new();
    private LayerPlayer[]? players;

    public required StateMachine Machine
    {
        get;
        set
        {
            field = value;
            players = null;
            Parameters = new(value);
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>Uses unscaled time, so that menus are animated while the game is slowed or paused.</summary>
    public bool IgnoresTimeScale { get; set; }

    /// <summary>Raised at the end of the step, in the order of the changes.</summary>
    public event Action<StateChange>? StateChanged;

    /// <summary>Raised at the end of the step, in order with the state changes.</summary>
    public event Action<AnimationEvent>? EventReached;

    internal Parameters Parameters { get; private set; } = null!;

    private LayerPlayer[] Players => players ??= [.. Machine.Layers.Select((layer, index) => new LayerPlayer(this, layer, index))];

    protected override void OnEnable() => animations.Add(this);

    protected override void OnDisable()
    {
        animations.Remove(this);
        if (Object.IsActiveInTree) return;
        Parameters.ResetTriggers();
        notices.Clear();
        foreach (var player in players ?? []) player.Restart();
    }

    public void SetBool(string parameter, bool value) => Set(parameter, value ? 1 : 0);
    public void SetInt(string parameter, int value) => Set(parameter, value);
    public void SetFloat(string parameter, float value) => Set(parameter, value);

    /// <summary>Sets a bool that is reset by the next transition that uses it.</summary>
    public void SetTrigger(string parameter)
    {
        Set(parameter, 1);
        Parameters.Trigger(parameter);
    }

    public void ResetTrigger(string parameter) => Parameters.ResetTrigger(parameter);

    public bool GetBool(string parameter) => Parameters[parameter] != 0;

    /// <summary>The index of a layer, or -1.</summary>
    public int FindLayer(string name)
    {
        for (var layer = 0; layer < Players.Length; layer++)
            if (Players[layer].Name == name) return layer;
        return -1;
    }

    public float GetLayerWeight(int layer) => Players[layer].Weight;
    public void SetLayerWeight(int layer, float weight) => Players[layer].Weight = weight;

    /// <summary>The current state; during a transition the new one.</summary>
    public string StateOf(int layer = 0) => Players[layer].State.Name;

    public bool IsInTransition(int layer = 0) => Players[layer].IsFading;
    public bool HasState(string state, int layer = 0) => Players[layer].Find(state) is not null;

    /// <summary>Switches to a state without a transition, starting at a share of its length.</summary>
    public void Play(string state, int layer = 0, float at = 0) => CrossFade(state, 0, layer, at);

    /// <summary>Blends into a state, whatever its transitions allow.</summary>
    public void CrossFade(string state, float seconds, int layer = 0, float at = 0)
    {
        var next = Players[layer].Find(state) ?? throw new ArgumentException($"{this} has no state {state} in its layer {Players[layer].Name}.");
        Players[layer].Enter(next, seconds, Ease.InOutSine, at * next.Seconds);
    }

    /// <summary>Advances by some seconds. With 0, changed parameters take effect at once.</summary>
    public void Evaluate(float seconds = 0)
    {
        foreach (var player in Players) player.Step(seconds * Speed);
        Parameters.EndStep();
        if (Object.Get<Figure>() is { Skeleton: { } skeleton, IsLimp: false } figure)
            foreach (var player in Players) player.Pose(figure.Places, skeleton);
        while (notices.TryDequeue(out var notice)) World.Guard(notice, static n => n.Raise());
    }

    internal void Step() => Evaluate(IgnoresTimeScale ? animations.UnscaledDelta : animations.Delta);
    internal void Notify(StateChange notice) => notices.Enqueue(new(this, notice));
    internal void Notify(ClipEvent source, AnimationEvent reached) => notices.Enqueue(new(this, default, source, reached));

    private void Set(string parameter, double value)
    {
        if (!Parameters.Set(parameter, value)) Log.Warning($"{this} was given {parameter}, but none of its transitions asks for that.");
    }

    private readonly record struct Notice(Animator Animator, StateChange State, ClipEvent? Source = null, AnimationEvent Event = default)
    {
        public void Raise()
        {
            if (Source is null)
            {
                Animator.StateChanged?.Invoke(State);
                return;
            }
            Source.Call?.Invoke(Animator.Object);
            Animator.EventReached?.Invoke(Event);
        }

        public override string ToString() => $"{(Source is null ? State.State : Event.Text)} of {Animator}";
    }
}
