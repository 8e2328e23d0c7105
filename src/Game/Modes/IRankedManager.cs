using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Modes;

/// <summary>What a match asks about the ranked tourney around it.</summary>
public interface IRankedManager
{
    /// <summary>The match is one of a tourney.</summary>
    bool MatchIsRunning { get; }

    /// <summary>0 in the first round.</summary>
    int CurrentRound { get; }

    /// <summary>Who wins this round has won the tourney.</summary>
    bool IsFinalRound => false;

    /// <summary>Somebody has already left this tourney.</summary>
    bool HasEliminatedMembers { get; }

    /// <summary>Whom the player meets in this round; null where anybody will do.</summary>
    IRankedMember? Opponent => null;

    /// <summary>Begins a tourney in that round, counted from 1: for trying it out.</summary>
    void Rehearse(int round) { }

    /// <summary>The match is fought in the ring, against opponents who are so strong beside the player.</summary>
    bool IsInRing => false;
    float PowerMultiplier => 1;

    /// <summary>What the player would have had for this round; null when there is nothing.</summary>
    ItemReward? RewardForLose => null;

    /// <summary>The first tourney, in which nobody is asked for anything.</summary>
    bool IsTutorial => false;
}
