using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Saves;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Limits the daily entries to the Ring Cup. All attempts return a day after the last one was spent, or for a video.</summary>
public sealed class RingAttempts(RankedSave save, RefreshAttemptsSave videos, RemoteConfigsManager configs, TimeService time)
{
    private const int SecondsOfDay = 24 * 60 * 60;

    public int Most => Config.DailyAttempts;

    public int Left => Math.Min(Data.AttemptsLeft ?? Most, Most);

    /// <summary>The time until all attempts return, once none is left.</summary>
    public TimeSpan TimeToReturn => TimeSpan.FromSeconds(Math.Max(0, Data.AttemptsReturn - Now));

    public int MostRefills => Config.RvRechargeCount;

    /// <summary>How many refills for a video are left today.</summary>
    public int RefillsLeft => Math.Min(Videos.RefillsLeft ?? MostRefills, MostRefills);

    private RudiroRemoteConfig Config => configs.Get<RudiroRemoteConfig>();

    private StageProgressData Data => save.SaveData;
    private RefreshAttemptsAmountData Videos => videos.SaveData;
    private long Now => time.CurrentTimeStamp;

    /// <summary>Returns the attempts and refills whose time has come. Call it before showing them.</summary>
    public void Refresh()
    {
        var (before, videosBefore) = ((Data.AttemptsLeft, Data.AttemptsReturn), (Videos.RefillsLeft, Videos.RefillsReturn));
        var latest = Now + SecondsOfDay; // the clock may have been ahead when the times were set
        (Data.AttemptsReturn, Videos.RefillsReturn) = (Math.Min(Data.AttemptsReturn, latest), Math.Min(Videos.RefillsReturn, latest));
        if (Data.AttemptsLeft is null || Left < 1 && Now >= Data.AttemptsReturn) Data.AttemptsLeft = Most;
        if (Videos.RefillsLeft is null || Now >= Videos.RefillsReturn) (Videos.RefillsLeft, Videos.RefillsReturn) = (MostRefills, latest);
        if (before != (Data.AttemptsLeft, Data.AttemptsReturn)) save.Save();
        if (videosBefore != (Videos.RefillsLeft, Videos.RefillsReturn)) videos.Save();
    }

    public bool TrySpend()
    {
        Refresh();
        if (Left < 1) return false;
        Data.AttemptsLeft = Left - 1;
        if (Data.AttemptsLeft == 0) Data.AttemptsReturn = Now + SecondsOfDay;
        save.Save();
        return true;
    }

    public void GiveBack()
    {
        Refresh();
        Data.AttemptsLeft = Math.Min(Left + 1, Most);
        save.Save();
    }

    /// <summary>Refills the attempts after a video.</summary>
    public void Refill()
    {
        Refresh();
        if (RefillsLeft < 1) return;
        Videos.RefillsLeft = RefillsLeft - 1;
        if (Videos.RefillsLeft == 0) Videos.RefillsReturn = Now + SecondsOfDay;
        videos.Save();
        Data.AttemptsLeft = Most;
        save.Save();
    }

    public void DebugResetStageAttempts()
    {
        Data.AttemptsLeft = Most;
        save.Save();
    }

    public void DebugRefreshAttemptsAmount()
    {
        Videos.RefillsLeft = null;
        videos.Save();
    }
}
