namespace Farshot.Game.Publisher;

public interface IFeaturePreviewAnalytics
{
    /// <summary>The player has claimed what a new feature gives.</summary>
    void SendEventUnlock(string eventName);
}
