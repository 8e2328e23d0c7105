namespace Farshot.Engine.Input;

/// <summary>The motors of the player's gamepad.</summary>
public interface IRumbleOutput
{
    /// <summary>Sets both motors, from 0 to 1, until the next call.</summary>
    void Set(float strong, float weak);
}
