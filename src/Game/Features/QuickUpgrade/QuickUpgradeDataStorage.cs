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

    /// <summary>How many upgrades were paid with a video on that day.</summary>
    [Key(1)] public int Count { get; set; }

    /// <summary>How often the button was pressed, ever.</summary>
    [Key(2)] public int UpgradeCountForTutorial { get; set; }
}

/// <summary>Counts the upgrades that videos pay for: there are so many a day.</summary>
public sealed class QuickUpgradeDataStorage(DatabaseManager database, TimeService time, RemoteConfigsManager configs, IAdvertisementsManager advertisements)
    : MessagePackSaveManager<QuickUpgradeData>(database)
{
    private const int SecondsPerDay = 86400;

    /// <summary>How many are left today; none while no video can be shown.</summary>
    public int VideosLeft => !advertisements.IsRewardedAvailable ? 0
        : Math.Max(0, configs.Get<QuickUpgradeConfig>().MaxRvCountPerDay - (SaveData.DayKey == Today ? SaveData.Count : 0));

    protected override string Key => "QuickUpgradePanel";

    private float Today => time.CurrentTimeStamp / SecondsPerDay;

    /// <summary>A video has paid for an upgrade.</summary>
    public void CountVideo()
    {
        var before = SaveData.DayKey == Today ? SaveData.Count : 0;
        (SaveData.DayKey, SaveData.Count) = (Today, before + 1);
        Save();
    }

    public void CountPress()
    {
        SaveData.UpgradeCountForTutorial++;
        Save();
    }
}
