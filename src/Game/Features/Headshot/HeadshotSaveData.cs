using Farshot.Game.Core.Saving;
using Farshot.Game.Events;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Farshot.Game.Features.Headshot;

public sealed class HeadshotSaveDataManager(DatabaseManager database) : TypedSaveManager<HeadshotSaveData>(database)
{
    protected override string Key => "Headshot";
}

/// <summary>What the event keeps: the climb that runs, and when the next one comes. Times are timestamps.</summary>
public sealed class HeadshotSaveData : EventSaveData
{
    [JsonProperty("StateV2"), JsonConverter(typeof(StringEnumConverter))] public override EventState State { get; set; }

    /// <summary>The player takes part in the current climb.</summary>
    [JsonProperty("HasStartedV2")] public bool HasStarted { get; set; }

    /// <summary>He has seen how it ended, and has been paid.</summary>
    [JsonProperty("HasFinishedV2")] public bool HasFinished { get; set; }

    /// <summary>The start of the current climb, or of the last one; from it all later ones follow. 0 while the event waits for its player.</summary>
    public long PreviousEventStartTimestamp { get; set; }

    /// <summary>When he began to take part; the calendar follows from it.</summary>
    public long FirstLoginTimestamp { get; set; }

    /// <summary>His wins at the start of the current climb; target and prizes follow from them to its end.</summary>
    public int StartedLevel { get; set; }

    /// <summary>There has been a climb for him.</summary>
    public bool PlayedOneTime { get; set; }

    /// <summary>He has paid to wait less for the next one.</summary>
    public bool SkipMade { get; set; }

    /// <summary>When the line for the next climb last moved.</summary>
    public long LastQueueUpdateTimestamp { get; set; }

    /// <summary>What there will be to win when everybody has climbed as high as he can.</summary>
    public int PrizePool { get; set; }

    /// <summary>The first prize of this climb is a chest.</summary>
    public bool HasEpicRewardsRemoved { get; set; }

    /// <summary>Who climbs with him; the fastest comes first.</summary>
    public IReadOnlyList<HeadshotBotData>? BotDatas { get; set; }

    // What he saw when he last looked at the tower.
    public long LastUpdateTimestamp { get; set; }
    public int ProcessedScore { get; set; }
    public int ProcessedPrizePool { get; set; }
}

public sealed record HeadshotBotData(int PersonId);
