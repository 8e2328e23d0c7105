namespace Farshot.Game.Modes;

/// <summary>The Ring Cup as matches see it.</summary>
public interface IRankedManager
{
    /// <summary>The present match belongs to a cup.</summary>
    bool MatchIsRunning { get; }

    /// <summary>The round's index, from 0.</summary>
    int CurrentRound { get; }

    /// <summary>The winner of this round wins the cup.</summary>
    bool IsFinalRound { get; }

    /// <summary>At least one member has been eliminated.</summary>
    bool HasEliminatedMembers { get; }

    /// <summary>The opponent of this round; null outside a cup.</summary>
    IRankedMember? Opponent { get; }

    /// <summary>The opponents' power relative to that of the player's level.</summary>
    float PowerMultiplier { get; }

    /// <summary>The player's first cup, which shows no offers.</summary>
    bool IsTutorial { get; }

    /// <summary>Debugging: starts a cup in a round, counted from 1.</summary>
    void StartAtRound(int round);
}
