namespace Farshot.Game.Feedback;

/// <summary>Lets the player feel what happens.</summary>
public interface IHapticsManager
{
    void PlayAction(HapticsAction action);

    /// <summary>A single light knock; both values from 0 to 1.</summary>
    void PlayEmphasis(float amplitude, float frequency);

    /// <summary>What the player has asked for cannot be had now.</summary>
    void PlayDeny();

    /// <summary>Ends whatever is felt.</summary>
    void Stop();
}
