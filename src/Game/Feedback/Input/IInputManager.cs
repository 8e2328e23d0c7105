namespace Farshot.Game.Feedback.Input;

/// <summary>Tells what the player's fingers do, on the interface and beside it.</summary>
public interface IInputManager
{
    event Action<InputData>? OnPointerDown;
    event Action<InputData>? OnPointerDrag;

    /// <summary>The finger was lifted, or the touch was cancelled.</summary>
    event Action<InputData>? OnPointerUp;
}
