using Farshot.Engine;
using Farshot.Game.Items.Persons;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Base of the tourneys' managers: a knockout of several rounds between the player and bots.</summary>
public abstract class BaseRankedManager(RankedMembers members, PersonsUsagePlace place, RandomSource random)
{
    public const int Rounds = 3;

    /// <summary>The bracket of the running or the last tourney; null before the first.</summary>
    public Bracket? Bracket { get; private set; }

    public bool MatchIsRunning { get; protected set; }

    /// <summary>The player's opponent in this round.</summary>
    public IRankedMember? Opponent => MatchIsRunning ? Bracket!.Pairs.FirstOrDefault()?[^1] : null;

    /// <summary>The winner's prizes as shown on the bracket: one or two amounts.</summary>
    public abstract IReadOnlyList<string> Prizes { get; }

    protected RandomSource Random { get; } = random;

    /// <summary>Id of the set from which the bots are drawn; null for all opponents.</summary>
    protected virtual string? EnemySet => null;

    /// <summary>The share of health with which a member enters the present round; null if every round starts with full health.</summary>
    public virtual float? GetCarriedHealth(IRankedMember member) => null;

    /// <summary>Starts at a round, counted from 1. For testing.</summary>
    public abstract void StartAtRound(int round);

    /// <summary>Marks a defeated member as eliminated.</summary>
    public void MarkMemberEliminated(IRankedMember member) => Bracket?.Eliminate(member);

    /// <summary>Decides the bots' duels that are still running, at random.</summary>
    public void SettleOtherDuels()
    {
        foreach (var pair in Bracket!.Pairs.Skip(1)) Bracket.Eliminate(Random.Pick(pair)); // the winner of a finished duel stays
    }

    protected virtual void Begin()
    {
        Bracket = members.Draw(place, Rounds, EnemySet);
        MatchIsRunning = true;
    }
}
