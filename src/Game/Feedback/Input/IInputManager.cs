namespace Farshot.Game.Feedback.Input;

/// <summary>Tells what the player's fingers do, on the interface and beside it.</summary>
public interface IInputManager
{
    event Action<InputData>? OnPointerDown;
    event Action<InputData>? OnPointerDrag;

    /// <summary>The finger was lifted, or the touch was cancelled.</summary>
    event Action<InputData>? OnPointerUp;

    /// <summary>Takes the game out of the player's hands until the result is disposed. What is pressed is let go, without a click.</summary>
    IDisposable Lock();
}
