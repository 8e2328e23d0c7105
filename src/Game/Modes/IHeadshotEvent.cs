namespace Farshot.Game.Modes;

/// <summary>The Headshot event as the rest of the game sees it.</summary>
public interface IHeadshotEvent
{
    bool IsActive { get; }

    void AddScore(int damage, string placement);
}
