namespace Farshot.Game.Features.Tourneys;

/// <summary>What is fought out in rounds, with others beside the player.</summary>
public interface ITourney
{
    bool MatchIsRunning { get; }

    /// <summary>Those of the tourney that is held, or was held last; null before the first.</summary>
    Bracket? Bracket { get; }

    /// <summary>What the winner gets, as the bracket shows it: one or two amounts.</summary>
    IReadOnlyList<string> Prizes { get; }
}
