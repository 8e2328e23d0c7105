using Farshot.Engine;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Progress;

/// <summary>
/// Attribution events: starts, watched videos and numbers of ladder wins. Publishers use them to measure the retention of players from
/// advertisements. A win outside the ladder sends the present number again.
/// </summary>
public sealed class WinMilestones(GameplayManager games, IAdvertisementEvents videos, AnalyticsManager analytics) : IInitialize
{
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
        if (Regular.Contains(wins)) Send($"lvl_completed_{wins}");
        if (Alternative.Contains(wins)) analytics.SendTo(AnalyticsProvider.AttributionAnalytics, $"level_completed_{wins}");
    }

    private void Send(string name)
    {
        analytics.SendTo(AnalyticsProvider.AttributionAnalytics, name);
        analytics.SendTo(AnalyticsProvider.ProductAnalytics, name);
    }
}
