namespace Farshot.Game.Feedback.Input;

/// <summary>The pressed state of an <see cref="Interactable"/> on the same object, such as a button's face that moves down.</summary>
public interface IPressLook
{
    void ShowPress(bool isDown);
}
