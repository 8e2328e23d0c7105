namespace Farshot.Engine.Animation;

/// <summary>
/// States of which one is always on. The first is where it starts. Higher layers lie over the lower ones; at weight 0 a
/// layer sleeps, and it starts anew when it wakes.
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
