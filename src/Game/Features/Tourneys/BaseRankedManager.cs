using Farshot.Engine;
using Farshot.Game.Items.Persons;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys;

/// <summary>What is fought out in rounds, with others beside the player.</summary>
public abstract class BaseRankedManager(RankedMembers members, PersonsUsagePlace place, RandomSource random)
{
    public const int Rounds = 3;

    /// <summary>Those of the tourney that is held, or was held last; null before the first.</summary>
    public Bracket? Bracket { get; private set; }

    public bool MatchIsRunning { get; protected set; }

    /// <summary>Whom the player meets in this round.</summary>
    public IRankedMember? Opponent => MatchIsRunning ? Bracket!.Pairs.FirstOrDefault()?[^1] : null;

    /// <summary>The damage of the player's headshots in the finished rounds of this tourney.</summary>
    public int HeadshotDamage { get; set; }

    /// <summary>What the winner gets, as the bracket shows it: one or two amounts.</summary>
    public abstract IReadOnlyList<string> Prizes { get; }

    protected RandomSource Random { get; } = random;

    /// <summary>The share of health with which a member enters the present round; null where every round begins with full health.</summary>
    public virtual float? GetCarriedHealth(IRankedMember member) => null;

    /// <summary>Begins in that round, counted from 1: for trying it out.</summary>
    public abstract void Rehearse(int round);

    /// <summary>He has fallen, and is out.</summary>
    public void MarkMemberEliminated(IRankedMember member) => Bracket?.Eliminate(member);

    /// <summary>Decides the duels that are still fought beside the player's.</summary>
    public void SettleOtherDuels()
    {
        foreach (var pair in Bracket!.Pairs.Skip(1)) Bracket.Eliminate(Random.Pick(pair)); // who has won already stays
    }

    protected virtual void Begin()
    {
        HeadshotDamage = 0;
        Bracket = members.Draw(place, Rounds);
        MatchIsRunning = true;
    }
}
