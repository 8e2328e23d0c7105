using Farshot.Game.Combat;

namespace Farshot.Game.Match.Results;

/// <summary>Shows a match that was won.</summary>
public interface IMatchWinViewController
{
    /// <summary>Ends when the screen is to be seen.</summary>
    Task Show(TemporaryLevelInfo match);
}
