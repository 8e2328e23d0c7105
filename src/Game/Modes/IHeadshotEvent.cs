namespace Farshot.Game.Modes;

/// <summary>What the rest of the game asks about the event in which headshots bring points.</summary>
public interface IHeadshotEvent
{
    bool IsActive { get; }

    void AddScore(int damage, string placement);
}
