namespace Farshot.Game.Modes;

/// <summary>The league panel in the lobby.</summary>
public interface ILeagueWidget
{
    /// <summary>Animates the league points of the last match; ends with the animation.</summary>
    Task RunBehaviour();
}
