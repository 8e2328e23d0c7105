using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Modes;

/// <summary>The survival as matches and its event see it: rounds between which fighters keep their wounds.</summary>
public interface ISurvivalRankedManager
{
    /// <summary>The id under which the event schedules its leaderboard after a survival.</summary>
    const string LeaderboardId = "Survival_LeaderboardScreen";

    /// <summary>The present match belongs to a survival.</summary>
    bool MatchIsRunning { get; }

    /// <summary>The round's number, from 1.</summary>
    int CurrentRound { get; }

    /// <summary>The energy spent on this survival.</summary>
    int LastSpentEnergy { get; }

    /// <summary>Whether the player shoots first in this round; drawn at random.</summary>
    bool IsPlayersFirstTurn { get; }

    /// <summary>The opponent of this round; null outside a survival.</summary>
    IRankedMember? Opponent { get; }

    /// <summary>Whether the survival can be restarted; once for each.</summary>
    bool CanRematch { get; }

    /// <summary>Starts a survival. False when that failed; then it costs nothing.</summary>
    Task<bool> StartMatch(int energy);

    /// <summary>Restarts the survival free of charge. False when that failed.</summary>
    Task<bool> Restart();

    /// <summary>Debugging: starts a survival in a round, counted from 1.</summary>
    void StartAtRound(int round);

    /// <summary>The share of health with which a fighter starts this round, from 0 to 1.</summary>
    float GetHealthNorm(Character fighter);
}
