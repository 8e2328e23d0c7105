namespace Farshot.Engine.Animation;

/// <summary>
/// An animation state machine: layers, states and transitions. Shared by all objects that move alike; the <see cref="Animator"/> that plays
/// it has the run-time state.
/// </summary>
public sealed class StateMachine
{
    public StateMachine(params ReadOnlySpan<StateLayer> layers) => Layers = layers.ToArray();

    public IReadOnlyList<StateLayer> Layers { get; }
}
