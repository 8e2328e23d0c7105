namespace Farshot.Engine.Animation;

/// <summary>An event of a movement that was just reached.</summary>
/// <param name="Weight">How much of the movement was to be seen, from 0 to 1.</param>
public readonly record struct AnimationEvent(string Text, string State, int Layer, float Weight);
