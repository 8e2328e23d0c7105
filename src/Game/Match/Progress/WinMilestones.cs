using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Progress;

/// <summary>
/// Reports, once each, that a player has opened the game, watched a video or come so far: by such events publishers see whether
/// the players whom an advertisement brought stay.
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
        if (preferences.Get(LastKey, 0) >= wins) return; // won in a tourney: the ladder stands where it stood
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
