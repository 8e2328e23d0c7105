using Farshot.Game.Core.Saving;
using Farshot.Game.Events;

namespace Farshot.Game.Features.Survival;

public sealed class SurvivalSaveDataManager(DatabaseManager database) : TypedSaveManager<SurvivalSaveData>(database)
{
    protected override string Key => "Survival";
}

/// <summary>What the event keeps: the round that runs, its rivals, and when energy comes back. Times are timestamps.</summary>
public sealed class SurvivalSaveData : EventSaveData
{
    /// <summary>The player takes part in the current round.</summary>
    public bool HasStarted { get; set; }

    /// <summary>He has taken what he won in it.</summary>
    public bool HasFinished { get; set; }

    /// <summary>The start of the current round, or of the last one; from it all later ones follow. 0 while the event waits for its player.</summary>
    public long PreviousEventStartTimestamp { get; set; }

    /// <summary>When he first met the event; the calendar follows from it.</summary>
    public long FirstLoginTimestamp { get; set; }

    /// <summary>Names the round in reports.</summary>
    public Guid Id { get; set; }
    public int MatchesCount { get; set; }

    /// <summary>Who is in the table beside him; the best comes first.</summary>
    public IReadOnlyList<int>? BotIds { get; set; }

    /// <summary>What the last and the best of them have in the end.</summary>
    public int MinBotScore { get; set; }
    public int MaxBotScore { get; set; }

    /// <summary>When the next energy comes; 0 while there is enough.</summary>
    public long NextEnergyRegenTimestamp { get; set; }

    /// <summary>The last match has brought so many trophies, and the player has not seen yet what became of them.</summary>
    public int LastPointsWon { get; set; }
    public bool NeedsShowLeaderboard { get; set; }

    /// <summary>He has been led into his first match.</summary>
    public bool TutorialShown { get; set; }
}
