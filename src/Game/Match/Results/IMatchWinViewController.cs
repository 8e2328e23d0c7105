using Farshot.Game.Combat;

namespace Farshot.Game.Match.Results;

/// <summary>Controller of the result screen after a win.</summary>
public interface IMatchWinViewController
{
    /// <summary>Completes when the screen is visible.</summary>
    Task Show(TemporaryLevelInfo match);
}
