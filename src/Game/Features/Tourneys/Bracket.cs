using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Knockout bracket: members, pairs and eliminations. Neighbours form a pair; exactly one of each pair is eliminated in a round.</summary>
public sealed class Bracket
{
    private readonly List<IRankedMember> eliminated = [];

    /// <param name="members">A power of two; the player is the first.</param>
    public Bracket(IReadOnlyList<IRankedMember> members)
    {
        Members = members;
        Pairs = PairUp();
    }

    public IReadOnlyList<IRankedMember> Members { get; }

    /// <summary>In the order of elimination.</summary>
    public IReadOnlyList<IRankedMember> Eliminated => eliminated;

    public IReadOnlyList<IRankedMember> Alive => [.. Members.Except(eliminated)];

    /// <summary>The duels of this round, the player's first.</summary>
    public IReadOnlyList<IRankedMember[]> Pairs { get; private set; }

    /// <summary>0 in the first round; equals the number of rounds when only the winner is left.</summary>
    public int Round { get; private set; }

    public bool IsOut(IRankedMember member) => eliminated.Contains(member);

    /// <summary>Eliminates the loser of a duel. Ignored for a member who has already won the duel of this round.</summary>
    public void Eliminate(IRankedMember member)
    {
        if (Pairs.FirstOrDefault(pair => pair.Contains(member)) is { } pair && !pair.Any(IsOut)) eliminated.Add(member);
    }

    /// <summary>Pairs the winners for the next round.</summary>
    public void ProceedToNextRound()
    {
        if (!Pairs.All(static pair => pair.Length == 2) || Pairs.Any(pair => !pair.Any(IsOut)))
            throw new InvalidOperationException($"Round {Round + 1} is still fought.");
        Round++;
        Pairs = Alive.Count > 1 ? PairUp() : [];
    }

    /// <summary>The members left after a number of rounds, in bracket order.</summary>
    public IReadOnlyList<IRankedMember> GetSurvivors(int rounds) => [.. Members.Except(eliminated.Take(Members.Count - (Members.Count >> rounds)))];

    /// <summary>The member at a final place: the later the elimination, the better the place.</summary>
    public IRankedMember GetMemberByPlacement(int place)
    {
        var alive = Alive;
        return place <= alive.Count ? alive[place - 1] : eliminated[^(place - alive.Count)];
    }

    private IReadOnlyList<IRankedMember[]> PairUp() => [.. Alive.Chunk(2)];
}
