namespace Farshot.Game.Modes;

/// <summary>The league's place in the lobby.</summary>
public interface ILeagueWidget
{
    /// <summary>Shows what the last match has brought for the league. Ends when the player has seen it.</summary>
    Task RunBehaviour();
}
