namespace Farshot.Engine.Animation;

/// <summary>Something that happens at a moment of a movement: a foot comes down, an arrow leaves the string.</summary>
/// <param name="Time">In seconds from the movement's start.</param>
/// <param name="Text">What listeners know it by.</param>
/// <param name="Call">Is called besides, for events that concern one thing only.</param>
public sealed record ClipEvent(float Time, string Text, Action<Animator>? Call = null);
