using Farshot.Game.Core.Saving;
using Farshot.Game.Events;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Survival.Saves;

public sealed class SurvivalSaveDataManager(DatabaseManager database) : TypedSaveManager<SurvivalSaveData>(database)
{
    protected override string Key => "Survival";
}

/// <summary>Save data of the event: the running round, its rivals, and the energy regeneration. Times are timestamps.</summary>
public sealed class SurvivalSaveData : EventSaveData
{
    /// <summary>Whether the player takes part in the current round.</summary>
    public bool HasStarted { get; set; }

    /// <summary>Whether the player has claimed the prize.</summary>
    public bool HasFinished { get; set; }

    /// <summary>Start of the current round, or of the last one; the schedule follows from it. 0 while the event waits for the player.</summary>
    public long PreviousEventStartTimestamp { get; set; }

    /// <summary>When the event was first initialized for the player; the schedule follows from it.</summary>
    public long FirstLoginTimestamp { get; set; }

    /// <summary>Id of the round in analytics.</summary>
    public Guid Id { get; set; }
    public int MatchesCount { get; set; }

    /// <summary>Whether the player was invited to a round before.</summary>
    public bool PlayedOneTime { get; set; }

    /// <summary>Hash of the settings from which the rivals were made.</summary>
    public int GenerationHash { get; set; }

    /// <summary>Person ids of the rivals; the best comes first.</summary>
    public IReadOnlyList<int>? BotIds { get; set; }

    /// <summary>Final scores of the last and the best rival.</summary>
    public int MinBotScore { get; set; }
    public int MaxBotScore { get; set; }

    /// <summary>Time of the next energy; 0 when the limit is reached.</summary>
    public long NextEnergyRegenTimestamp { get; set; }

    /// <summary>Trophies won since the leaderboard last showed the player's progress.</summary>
    public int LastPointsWon { get; set; }
    public bool NeedsShowLeaderboard { get; set; }

    [JsonProperty] private int LastUpdatedPlayerScore { get; set; } // stays in the record, but nothing reads it

    /// <summary>Whether the player has been led into the first match.</summary>
    public bool TutorialShown { get; set; }
}
