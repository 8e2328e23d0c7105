/*
 * Runs one layer in two passes over shared playback state. Step advances time, raises events,
 * takes at most one transition and mixes the property tracks; Pose then samples the clips and
 * blends the result over the lower layers. Enter starts each cross-fade, whether a transition or a
 * caller asks for it, and Part derives the blend from the time faded so far. A weight of 0 puts
 * the layer to sleep, and it begins again at its first state.
 */
using Farshot.Engine.Models;
using Farshot.Engine.Tweens;

namespace Farshot.Engine.Animation;

/// <summary>Playback of one animator layer: the current state, its progress, and the states that still fade out beneath it.</summary>
internal sealed class LayerPlayer
{
    private readonly Animator animator;
    private readonly StateLayer layer;
    private readonly int index;
    private readonly ChannelMixer mixer;
    /// <summary>
    /// States that were left but whose Left event is still due, possibly several when fades
    /// interrupt each other.
    /// </summary>
    private readonly List<State> leaving = [];

    private Playback now;
    /// <summary>
    /// Only read during a fade that did not interrupt another one.
    /// </summary>
    private Playback before;
    private Ease ease = Ease.Linear;
    private float fadeSeconds;
    private float faded;
    private bool isInterrupted; // the cross-fade began during another one, and starts from its last pose
    private bool hasPosed; // the lowest layer has nothing to blend from before its first pose
    private Phase phase;

    /// <summary>
    /// The layer's own blended pose, before Weight is applied. On an interruption it is copied to
    /// still, which the new fade starts from.
    /// </summary>
    private Place[] shown = [];
    private Place[] still = [];
    private Place[] sample = [];
    private bool[] moves = [];

    /// <summary>
    /// Checks all transition targets up front, so that TryTake can rely on finding the state it
    /// enters.
    /// </summary>
    public LayerPlayer(Animator animator, StateLayer layer, int index)
    {
        (this.animator, this.layer, this.index) = (animator, layer, index);
        if (layer.States.Count == 0) throw new InvalidOperationException($"The layer {layer.Name} of {animator} has no states.");
        foreach (var transition in layer.FromAny.Concat(layer.States.SelectMany(static state => state.Exits)))
        {
            if (Find(transition.To) is not null) continue;
            throw new InvalidOperationException($"{animator} has no state {transition.To} in its layer {layer.Name}.");
        }
        mixer = new(animator.Object, layer);
        now = new(layer.States[0]);
        Weight = index == 0 ? 1 : layer.Weight;
    }

    public string Name => layer.Name;
    public State State => now.State;
    public bool IsFading => faded < fadeSeconds;

    public float Weight
    {
        get;
        set
        {
            // The lowest layer has nothing beneath it to show through, so its weight stays 1.
            field = index == 0 ? 1 : Math.Clamp(value, 0, 1);
            if (field == 0) Sleep();
        }
    }

    /// <summary>Blend weight of the current state within this layer.</summary>
    private float Part => IsFading ? ease.At(faded / fadeSeconds) : 1;

    public State? Find(string state)
    {
        foreach (var known in layer.States)
            if (known.Name == state) return known;
        return null;
    }

    public void Enter(State state, float seconds, Ease shape, float start = 0)
    {
        if (phase is not Phase.Asleep)
        {
            animator.Notify(new(StatePhase.Leaving, now.State.Name));
            leaving.Add(now.State);
        }
        // A state that is entered again while it fades out must not raise Left later, when it is
        // the current one.
        leaving.RemoveAll(left => left == state);
        // Must be read before the fade fields are overwritten below, as IsFading is computed from
        // them.
        isInterrupted = IsFading;
        if (isInterrupted) shown.CopyTo(still, 0);
        mixer.Keep(Weight);
        before = now;
        now = new(state);
        if (start > 0) now.StartAt(start);
        (fadeSeconds, faded, ease) = (seconds, 0, shape);
        BeginState();
    }

    /// <summary>Returns to the first state without raising events.</summary>
    public void Restart()
    {
        now = new(layer.States[0]);
        leaving.Clear();
        fadeSeconds = 0;
        faded = 0;
        phase = Phase.Asleep;
        hasPosed = false;
    }

    public void Step(float delta)
    {
        if (Weight == 0) return;
        if (phase is Phase.Asleep) BeginState();
        // The old state advances before the fade does, so its events carry the weight from the
        // start of the step. In a linear fade of 0.2 s, a first step of 0.1 s reports it with 1
        // and the new state with 0.5.
        if (IsFading && !isInterrupted) before.Advance(delta * before.State.Speed, this, (1 - Part) * Weight);
        faded += delta;
        now.Advance(delta * now.State.Speed, this, Part * Weight);
        if (phase is Phase.FadingIn && !IsFading) FinishTransition();
        TakeExit();
        // Comes after the check for FadingIn, so even a fade of 0 seconds raises Entered no sooner
        // than the next step.
        if (phase is Phase.New) phase = Phase.FadingIn;
        hasPosed = true;
        mixer.Mix(now.State, now.Time, Part, Weight);
    }

    /// <summary>Blends this layer over the pose of the lower layers.</summary>
    public void Pose(Span<Place> places, Skeleton skeleton)
    {
        if (Weight == 0) return;
        if (shown.Length != places.Length) Fit(skeleton);
        Sample(in now, places, shown);
        if (IsFading)
        {
            if (isInterrupted) still.CopyTo(sample, 0);
            else Sample(in before, places, sample);
            var part = Part;
            for (var joint = 0; joint < shown.Length; joint++) shown[joint] = Place.Lerp(in sample[joint], in shown[joint], part);
        }
        // Joints outside the mask keep the pose of the lower layers.
        for (var joint = 0; joint < places.Length; joint++)
            if (moves[joint]) places[joint] = Weight < 1 ? Place.Lerp(in places[joint], in shown[joint], Weight) : shown[joint];
    }

    internal void Report(ClipEvent reached, float weight) => animator.Notify(reached, new(reached.Text, weight));

    /// <summary>A state without a clip shows the pose of the lower layers.</summary>
    private static void Sample(in Playback playback, ReadOnlySpan<Place> below, Span<Place> into)
    {
        below.CopyTo(into);
        playback.State.Clip?.Sample(playback.Time, into);
    }

    private void TakeExit()
    {
        // The first transition that fits wins, those from any state before the state's own. One
        // that leads to the current state needs a trigger, as a lasting condition would restart
        // the state at every step.
        foreach (var exit in layer.FromAny)
            if (TryTake(exit, onlyByTrigger: exit.To == now.State.Name)) return;
        foreach (var exit in now.State.Exits)
            if (TryTake(exit, onlyByTrigger: false)) return;
    }

    private bool TryTake(Transition exit, bool onlyByTrigger)
    {
        var parameters = animator.Parameters;
        // Leaves early enough for the fade to end with the state: 2 s long with a fade of 0.25 s,
        // it may go from 1.75 s, or from 1.5 s at speed 2. After one full round it may go at any
        // time.
        if (exit.AtEnd && now.Rounds == 0 && now.Time < now.Seconds - exit.Seconds * now.State.Speed) return false;
        if (!parameters.Allow(exit) || onlyByTrigger && !parameters.IsTriggered(exit)) return false;
        parameters.Use(exit);
        var next = Find(exit.To)!;
        // KeepsStep carries over the fraction of the round: halfway through 1.2 s, a next state of
        // 0.8 s starts at 0.4 s.
        Enter(next, hasPosed || index > 0 ? exit.Seconds : 0, Ease.InOutSine, exit.KeepsStep ? now.Progress % 1 * next.Seconds : 0);
        return true;
    }

    private void BeginState()
    {
        phase = Phase.New;
        animator.Notify(new(StatePhase.Entering, now.State.Name));
    }

    private void FinishTransition()
    {
        phase = Phase.Entered;
        foreach (var left in leaving) animator.Notify(new(StatePhase.Left, left.Name));
        leaving.Clear();
        animator.Notify(new(StatePhase.Entered, now.State.Name));
    }

    /// <summary>
    /// Ends the current state and all fading ones at once, so that each gets its Left event, and
    /// returns the driven properties to their authored values.
    /// </summary>
    private void Sleep()
    {
        if (phase is Phase.Asleep) return;
        animator.Notify(new(StatePhase.Leaving, now.State.Name));
        leaving.Add(now.State);
        foreach (var left in leaving) animator.Notify(new(StatePhase.Left, left.Name));
        mixer.Reset();
        Restart();
    }

    private void Fit(Skeleton skeleton)
    {
        shown = new Place[skeleton.Count];
        still = new Place[skeleton.Count];
        sample = new Place[skeleton.Count];
        moves = new bool[skeleton.Count];
        for (var joint = 0; joint < moves.Length; joint++)
        {
            // A joint named in the mask brings all its descendants along. This needs parents to
            // stand before their children in the skeleton.
            var isBelow = skeleton.Parents[joint] is >= 0 and var parent && moves[parent];
            moves[joint] = isBelow || layer.Mask.Length == 0 || layer.Mask.Contains(skeleton.Names[joint]);
        }
        foreach (var state in layer.States)
        {
            // Clips store their tracks by joint index, so another skeleton's clip would turn the
            // wrong joints.
            if (state.Clip is not { } clip || clip.Skeleton.Matches(skeleton)) continue;
            throw new InvalidOperationException($"The clip {clip.Name} was made for another skeleton than {animator} has.");
        }
    }

    /// <summary>Progress of the current state.</summary>
    private enum Phase
    {
        /// <summary>The layer has the weight 0, or has not been played yet.</summary>
        Asleep,

        /// <summary>Begun since the last step. Its transition ends in the next one at the earliest.</summary>
        New,
        FadingIn,
        Entered,
    }
}
