namespace Farshot.Engine.Animation;

/// <summary>
/// What an animated object can do, and when it does it: written once, shared by everybody who moves like that. The animator
/// that runs it keeps all that changes.
/// </summary>
public sealed class StateMachine
{
    public StateMachine(params ReadOnlySpan<StateLayer> layers) => Layers = layers.ToArray();

    public IReadOnlyList<StateLayer> Layers { get; }
}
