using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Time;
using Farshot.Game.Publisher;
using MessagePack;

namespace Farshot.Game.Features.QuickUpgrade;

[MessagePackObject]
public sealed class QuickUpgradeData
{
    /// <summary>The day on which the videos were watched, in days since 1970.</summary>
    [Key(0)] public float DayKey { get; set; }

    /// <summary>The number of upgrades for a video on that day.</summary>
    [Key(1)] public int Count { get; set; }

    /// <summary>Total number of clicks on the button.</summary>
    [Key(2)] public int UpgradeCountForTutorial { get; set; }
}

/// <summary>Limits the daily upgrades for a video.</summary>
public sealed class QuickUpgradeDataStorage(DatabaseManager database, TimeService time, RemoteConfigsManager configs, IAdvertisementsManager advertisements)
    : MessagePackSaveManager<QuickUpgradeData>(database)
{
    private const int SecondsPerDay = 86400;

    /// <summary>The number left today; 0 while no video is available.</summary>
    public int VideosLeft => advertisements.IsRewardedAvailable ? Math.Max(0, MostVideos - CountToday()) : 0;

    protected override string Key => "QuickUpgradePanel";

    private int MostVideos => configs.Get<QuickUpgradeConfig>().MaxRvCountPerDay;

    private float Today => time.CurrentTimeStamp / SecondsPerDay;

    /// <summary>Counts an upgrade for a video.</summary>
    public void CountVideo()
    {
        SaveData.Count = Math.Clamp(CountToday() + 1, 0, Math.Max(0, MostVideos));
        Save();
    }

    public void CountPress()
    {
        SaveData.UpgradeCountForTutorial++;
        Save();
    }

    /// <summary>The number of upgrades for a video today; a new day begins a new count.</summary>
    private int CountToday()
    {
        if (SaveData.DayKey == Today) return SaveData.Count;
        (SaveData.DayKey, SaveData.Count) = (Today, 0);
        Save();
        return 0;
    }
}
