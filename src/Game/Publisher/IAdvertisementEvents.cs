namespace Farshot.Game.Publisher;

/// <summary>Events of rewarded videos.</summary>
public interface IAdvertisementEvents
{
    /// <summary>A rewarded video has ended; true when it was watched to its end.</summary>
    event Action<bool>? OnRewardAdFinished;
}
