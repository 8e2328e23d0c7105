using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Who takes part in a tourney, who meets whom and who is out. Neighbours fight, and one of each pair falls in a round: never both.</summary>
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

    /// <summary>In the order in which they fell.</summary>
    public IReadOnlyList<IRankedMember> Eliminated => eliminated;

    public IReadOnlyList<IRankedMember> Alive => [.. Members.Except(eliminated)];

    /// <summary>The duels of this round, the player's first.</summary>
    public IReadOnlyList<IRankedMember[]> Pairs { get; private set; }

    /// <summary>0 in the first round, and as many as there are rounds when only the winner is left.</summary>
    public int Round { get; private set; }

    public bool IsOut(IRankedMember member) => eliminated.Contains(member);

    /// <summary>Somebody has lost his duel. Who has won one stays, whatever still happens to him.</summary>
    public void Eliminate(IRankedMember member)
    {
        if (Pairs.FirstOrDefault(pair => pair.Contains(member)) is { } pair && !pair.Any(IsOut)) eliminated.Add(member);
    }

    /// <summary>Whoever has won his duel meets the next winner.</summary>
    public void ProceedToNextRound()
    {
        if (!Pairs.All(static pair => pair.Length == 2) || Pairs.Any(pair => !pair.Any(IsOut)))
            throw new InvalidOperationException($"Round {Round + 1} is still fought.");
        Round++;
        Pairs = Alive.Count > 1 ? PairUp() : [];
    }

    /// <summary>Who was left after so many rounds, in the order in which they stand in the bracket.</summary>
    public IReadOnlyList<IRankedMember> GetSurvivors(int rounds) => [.. Members.Except(eliminated.Take(Members.Count - (Members.Count >> rounds)))];

    /// <summary>Who has come first, second and so on: the later somebody fell, the better.</summary>
    public IRankedMember GetMemberByPlacement(int place)
    {
        var alive = Alive;
        return place <= alive.Count ? alive[place - 1] : eliminated[^(place - alive.Count)];
    }

    private IReadOnlyList<IRankedMember[]> PairUp() => [.. Alive.Chunk(2)];
}
