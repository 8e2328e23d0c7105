namespace Farshot.Engine.Navigation;

/// <summary>Implemented by components on a walker's object, or below it, to be notified of its jumps.</summary>
public interface IJumpListener
{
    void OnJumpStart();

    /// <param name="landed">False when the jump was interrupted.</param>
    void OnJumpEnd(bool landed);
}
