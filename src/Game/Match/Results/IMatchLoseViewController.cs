namespace Farshot.Game.Match.Results;

/// <summary>Shows a match that was lost.</summary>
public interface IMatchLoseViewController
{
    /// <summary>Ends when the screen is to be seen.</summary>
    /// <param name="consolation">The money that the defeat has paid.</param>
    Task Show(int consolation);
}
