using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Progress;

/// <summary>
/// Attribution events, sent once each: first start, first watched video and numbers of wins. Publishers use them to measure the
/// retention of players from advertisements.
/// </summary>
public sealed class WinMilestones(GameplayManager games, IAdvertisementEvents videos, AnalyticsManager analytics, Preferences preferences) : IInitialize
{
    private const string LastKey = "LastWinMilestone";

    private static readonly int[] Regular = [2, 3, 4, 5, 6, 10, 15, 20, 25, 35, 55, 80, 100, 165, 260, 325, 375, 500, 600, 700, 750, 1000, 1500, 1800];
    private static readonly int[] Alternative = [12, 100, 120, 140, 200, 500, 1000, 2000, 3000];

    public void Initialize()
    {
        Send("app_open");
        videos.OnRewardAdFinished += isWatched =>
        {
            if (isWatched) Send("rw_watched");
        };
        games.IncreaseLevelWinStat += HandleWon;
    }

    private void HandleWon(int wins)
    {
        if (preferences.Get(LastKey, 0) >= wins) return; // a win outside the ladder: the number of ladder wins is unchanged
        preferences.Set(LastKey, wins);
        if (Regular.Contains(wins)) Send($"lvl_completed_{wins}");
        if (Alternative.Contains(wins)) analytics.SendTo(AnalyticsProvider.AttributionAnalytics, $"level_completed_{wins}");
    }

    private void Send(string name)
    {
        analytics.SendTo(AnalyticsProvider.AttributionAnalytics, name);
        analytics.SendTo(AnalyticsProvider.ProductAnalytics, name);
    }
}
