namespace Farshot.Engine.Navigation;

/// <summary>Receives the jumps of a walker. Implemented by components on its object or below.</summary>
public interface IJumpListener
{
    void OnJumpStart();

    /// <param name="landed">False when the jump was interrupted.</param>
    void OnJumpEnd(bool landed);
}
