namespace Farshot.Game.Publisher;

/// <summary>What the rest of the game hears of the videos that players watch for a reward.</summary>
public interface IAdvertisementEvents
{
    /// <summary>A video has ended; true when its reward was earned.</summary>
    event Action<bool>? OnRewardAdFinished;
}
