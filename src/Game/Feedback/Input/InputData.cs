using Farshot.Engine.Input;

namespace Farshot.Game.Feedback.Input;

/// <summary>What a finger does, and the element on which it went down.</summary>
public readonly record struct InputData(Pointer Pointer, Touch Touch, Interactable? Interactable);
