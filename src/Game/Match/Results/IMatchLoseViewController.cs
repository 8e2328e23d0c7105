namespace Farshot.Game.Match.Results;

/// <summary>Controller of the result screen after a defeat.</summary>
public interface IMatchLoseViewController
{
    /// <summary>Completes when the screen is visible.</summary>
    /// <param name="consolation">The money granted for the defeat.</param>
    Task Show(int consolation);
}
