namespace Farshot.Engine.Animation;

/// <summary>
/// An animation state machine: layers, states and transitions, written once and shared by all objects that move alike. The
/// <see cref="Animator"/> that plays it keeps everything that changes.
/// </summary>
public sealed class StateMachine
{
    public StateMachine(params ReadOnlySpan<StateLayer> layers) => Layers = layers.ToArray();

    public IReadOnlyList<StateLayer> Layers { get; }
}
