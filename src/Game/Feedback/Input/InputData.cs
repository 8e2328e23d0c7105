using Farshot.Engine.Input;

namespace Farshot.Game.Feedback.Input;

/// <summary>The state of a pointer, and the element that captured it.</summary>
public readonly record struct InputData(Pointer Pointer, Touch Touch, Interactable? Interactable);
