namespace Farshot.Engine.Animation;

/// <summary>
/// A layer of an animation state machine; exactly one of its states is active, at first the first. Higher layers override
/// lower ones; at weight 0 a layer sleeps, and it restarts when it wakes.
/// </summary>
public sealed class StateLayer(string name)
{
    public string Name => name;
    public List<State> States { get; init; } = [];

    /// <summary>Ways out of every state. They lead back into the state that is on only by a trigger.</summary>
    public List<Transition> FromAny { get; init; } = [];

    /// <summary>The weight at the start; the lowest layer always has all of it.</summary>
    public float Weight { get; init; } = 1;

    /// <summary>The joints that it moves, each with everything below it; all of them when empty.</summary>
    public string[] Mask { get; init; } = [];
}
