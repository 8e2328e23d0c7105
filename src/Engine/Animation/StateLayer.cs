namespace Farshot.Engine.Animation;

/// <summary>
/// A layer of an animation state machine; exactly one of its states is active, at first the first. Higher layers override
/// lower ones; at weight 0 a layer sleeps, and it restarts when it wakes.
/// </summary>
public sealed class StateLayer(string name)
{
    public string Name => name;
    public List<State> States { get; init; } = [];

    /// <summary>Transitions from every state. Only a trigger can lead back to the active state.</summary>
    public List<Transition> FromAny { get; init; } = [];

    /// <summary>The initial weight. The lowest layer always has the weight 1.</summary>
    public float Weight { get; init; } = 1;

    /// <summary>The joints that the layer moves, with all their children; empty for all joints.</summary>
    public string[] Mask { get; init; } = [];
}
