using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Limits the daily entries to the Ring Cup. All attempts return a day after the last one was spent, or for a video.</summary>
public sealed class RingAttempts(RankedSave save, RemoteConfigsManager configs, TimeService time)
{
    private const int SecondsOfDay = 24 * 60 * 60;

    public int Most => Config.DailyAttempts;

    public int Left
    {
        get
        {
            if (Data.AttemptsLeft is null || Data.AttemptsLeft < 1 && Now >= Data.AttemptsReturn) Data.AttemptsLeft = Most;
            return Math.Min(Data.AttemptsLeft.Value, Most);
        }
    }

    /// <summary>The time until all attempts return, once none is left.</summary>
    public TimeSpan TimeToReturn => TimeSpan.FromSeconds(Math.Max(0, Data.AttemptsReturn - Now));

    public int MostRefills => Config.RvRechargeCount;

    /// <summary>How many refills for a video are left today.</summary>
    public int RefillsLeft
    {
        get
        {
            if (Data.RefillsLeft is null || Now >= Data.RefillsReturn) (Data.RefillsLeft, Data.RefillsReturn) = (MostRefills, Now + SecondsOfDay);
            return Math.Min(Data.RefillsLeft.Value, MostRefills);
        }
    }

    private RudiroRemoteConfig Config => configs.Get<RudiroRemoteConfig>();

    private RankedSave.Record Data
    {
        get
        {
            var (data, latest) = (save.SaveData, Now + SecondsOfDay);
            if (data.AttemptsReturn <= latest && data.RefillsReturn <= latest) return data;
            (data.AttemptsReturn, data.RefillsReturn) = (Math.Min(data.AttemptsReturn, latest), Math.Min(data.RefillsReturn, latest));
            save.Save(); // the clock was ahead when they were set
            return data;
        }
    }

    private long Now => time.CurrentTimeStamp;

    public bool TrySpend()
    {
        if (Left < 1) return false;
        Data.AttemptsLeft = Left - 1;
        if (Data.AttemptsLeft == 0) Data.AttemptsReturn = Now + SecondsOfDay;
        save.Save();
        return true;
    }

    public void GiveBack()
    {
        Data.AttemptsLeft = Math.Min(Left + 1, Most);
        save.Save();
    }

    /// <summary>Refills the attempts after a video.</summary>
    public void Refill()
    {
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
