using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Features.Tourneys.Saves;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Limits the daily entries to the Ring Cup. All attempts return a day after the last one was spent, or for a video.</summary>
public sealed class RingAttempts(RankedSave save, RemoteConfigsManager configs, TimeService time)
{
    private const int SecondsOfDay = 24 * 60 * 60;

    public int Most => Config.DailyAttempts;

    public int Left => Math.Min(Data.AttemptsLeft ?? Most, Most);

    /// <summary>The time until all attempts return, once none is left.</summary>
    public TimeSpan TimeToReturn => TimeSpan.FromSeconds(Math.Max(0, Data.AttemptsReturn - Now));

    public int MostRefills => Config.RvRechargeCount;

    /// <summary>How many refills for a video are left today.</summary>
    public int RefillsLeft => Math.Min(Data.RefillsLeft ?? MostRefills, MostRefills);

    private RudiroRemoteConfig Config => configs.Get<RudiroRemoteConfig>();

    private StageProgressData Data => save.SaveData;
    private long Now => time.CurrentTimeStamp;

    /// <summary>Returns the attempts and refills whose time has come. Call it before showing them.</summary>
    public void Refresh()
    {
        var before = (Data.AttemptsLeft, Data.AttemptsReturn, Data.RefillsLeft, Data.RefillsReturn);
        var latest = Now + SecondsOfDay; // the clock may have been ahead when the times were set
        (Data.AttemptsReturn, Data.RefillsReturn) = (Math.Min(Data.AttemptsReturn, latest), Math.Min(Data.RefillsReturn, latest));
        if (Left < 1 && Now >= Data.AttemptsReturn) Data.AttemptsLeft = Most;
        if (Data.RefillsLeft is null || Now >= Data.RefillsReturn) (Data.RefillsLeft, Data.RefillsReturn) = (MostRefills, latest);
        if (before != (Data.AttemptsLeft, Data.AttemptsReturn, Data.RefillsLeft, Data.RefillsReturn)) save.Save();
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
        Data.RefillsLeft = RefillsLeft - 1;
        if (Data.RefillsLeft == 0) Data.RefillsReturn = Now + SecondsOfDay;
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
        Data.RefillsLeft = null;
        save.Save();
    }
}
