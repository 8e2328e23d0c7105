namespace Farshot.Engine.Navigation;

/// <summary>A component on a walker's object, or below it, that wants to know when he jumps.</summary>
public interface IJumpListener
{
    void OnJumpStart();

    /// <param name="landed">False when the jump was broken off.</param>
    void OnJumpEnd(bool landed);
}
