namespace Farshot.Engine.Animation;

/// <summary>An event of a clip or state that playback has just reached.</summary>
/// <param name="Weight">Blend weight of the clip at that moment, from 0 to 1.</param>
public readonly record struct AnimationEvent(string Text, float Weight);
