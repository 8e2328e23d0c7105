using Farshot.Engine;

namespace Farshot.Game.Feedback.Input;

/// <summary>What a finger does, and the part of the interface on which it went down.</summary>
public readonly record struct InputData(Touch Touch, SceneObject? Interactable);
