namespace Farshot.Engine.Models;

/// <summary>An animation event, such as a footstep or the release of an arrow.</summary>
/// <param name="Time">In seconds from the start of the clip.</param>
/// <param name="Text">Identifies the event for listeners.</param>
/// <param name="Call">Additional callback, for events that concern one object only.</param>
public sealed record ClipEvent(float Time, string Text, Action<SceneObject>? Call = null);
