using Farshot.Game.Core.Saving;
using Farshot.Game.Events;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Farshot.Game.Features.Headshot.Saves;

public sealed class HeadshotSaveDataManager(DatabaseManager database) : TypedSaveManager<HeadshotSaveData>(database)
{
    protected override string Key => "Headshot";
}

/// <summary>Save data of the event: the running climb and the start of the next one. Times are timestamps.</summary>
public sealed class HeadshotSaveData : EventSaveData
{
    [JsonProperty("StateV2"), JsonConverter(typeof(StringEnumConverter))] public override EventState State { get; set; }

    /// <summary>Whether the player takes part in the current climb.</summary>
    [JsonProperty("HasStartedV2")] public bool HasStarted { get; set; }

    /// <summary>Whether the player has seen the result and received the prizes.</summary>
    [JsonProperty("HasFinishedV2")] public bool HasFinished { get; set; }

    /// <summary>Start of the current climb, or of the last one; the schedule follows from it. 0 while the event waits for the player.</summary>
    public long PreviousEventStartTimestamp { get; set; }

    /// <summary>When the player joined; the schedule follows from it.</summary>
    public long FirstLoginTimestamp { get; set; }

    /// <summary>The player's wins at the start of the current climb, which define its target and prizes.</summary>
    public int StartedLevel { get; set; }

    /// <summary>Whether the player was invited to a climb before.</summary>
    public bool PlayedOneTime { get; set; }

    /// <summary>Whether the player has paid to shorten the present waiting time.</summary>
    public bool SkipMade { get; set; }

    /// <summary>Time of the last update of the queue for the next climb.</summary>
    public long LastQueueUpdateTimestamp { get; set; }

    /// <summary>Length of the present waiting time in seconds, where it differs from the schedule; otherwise -1.</summary>
    public int IntersectionGeneratedDelay { get; set; } = -1;

    /// <summary>The full prize pool, when all participants have climbed as high as possible.</summary>
    public int PrizePool { get; set; }

    /// <summary>Whether the first prize of this climb is a chest.</summary>
    public bool HasEpicRewardsRemoved { get; set; }

    /// <summary>Hash of the settings from which the rivals were made.</summary>
    public int GenerationHash { get; set; }

    /// <summary>The rivals; the fastest comes first.</summary>
    public IReadOnlyList<HeadshotBotData>? BotDatas { get; set; }

    // State of the tower when it was last shown to the player.
    public long LastUpdateTimestamp { get; set; }
    public int ProcessedScore { get; set; }
    public int ProcessedPrizePool { get; set; }

    // Second names of some fields, as in the records of other recurring events.
    [JsonProperty] private long FirstLoginTime { get => FirstLoginTimestamp; set => FirstLoginTimestamp = value; }
    [JsonProperty] private long PrevEventStartTimestamp { get => PreviousEventStartTimestamp; set => PreviousEventStartTimestamp = value; }
    [JsonProperty] private bool IsStarted { get => HasStarted; set => HasStarted = value; }
    [JsonProperty] private bool IsFinished { get => HasFinished; set => HasFinished = value; }
    [JsonProperty] private bool HasPlayedOnce { get => PlayedOneTime; set => PlayedOneTime = value; }

    // Fields of the event's first version: they stay in the record, but nothing reads them.
    [JsonProperty("State"), JsonConverter(typeof(StringEnumConverter))] private EventState FirstState { get; set; }
    [JsonProperty("HasStarted")] private bool FirstHasStarted { get; set; }
    [JsonProperty("HasFinished")] private bool FirstHasFinished { get; set; }
    [JsonProperty] private long FirstRegisteredTimestamp { get; set; }
    [JsonProperty] private bool HasInitialized => FirstRegisteredTimestamp != 0;
}

public sealed record HeadshotBotData(int PersonId);
