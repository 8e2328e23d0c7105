namespace Farshot.Game.Feedback;

/// <summary>Lets the player feel what happens.</summary>
public interface IHapticsManager
{
    void PlayAction(HapticsAction action);
}

/// <summary>Nothing is felt.</summary>
public sealed class NoHaptics : IHapticsManager
{
    public void PlayAction(HapticsAction action) { }
}
