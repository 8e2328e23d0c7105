namespace Farshot.Game.Match;

/// <summary>What the rest of the game asks about the matches that were played.</summary>
public interface IGameplayManager
{
    int GlobalGamesPlayed { get; }
}

/// <summary>Nobody has played yet.</summary>
public sealed class NoGamesPlayed : IGameplayManager
{
    public int GlobalGamesPlayed => 0;
}
