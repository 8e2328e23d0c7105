namespace Farshot.Game.Modes;

/// <summary>The ranked tourney as its matches see it.</summary>
public interface IRankedManager
{
    /// <summary>The present match belongs to a tourney.</summary>
    bool MatchIsRunning { get; }

    /// <summary>The round's index, from 0.</summary>
    int CurrentRound { get; }

    /// <summary>The winner of this round wins the tourney.</summary>
    bool IsFinalRound => false;

    /// <summary>At least one member has been eliminated.</summary>
    bool HasEliminatedMembers { get; }

    /// <summary>The opponent of this round; null where any will do.</summary>
    IRankedMember? Opponent => null;

    /// <summary>Starts a tourney in a round, counted from 1, for tests.</summary>
    void StartAtRound(int round) { }

    /// <summary>The match belongs to the Ring Cup, whose opponents have a power relative to the player's.</summary>
    bool IsInRing => false;
    float PowerMultiplier => 1;

    /// <summary>The first tourney, which shows no offers.</summary>
    bool IsTutorial => false;
}
