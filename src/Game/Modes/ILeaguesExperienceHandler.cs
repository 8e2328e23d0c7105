using Farshot.Game.Publisher;

namespace Farshot.Game.Modes;

/// <summary>League points: the total, and those of the last match that have not been shown yet.</summary>
public interface ILeaguesExperienceHandler
{
    /// <summary>Points earned in the match so far.</summary>
    int TemporaryExp { get; }

    void ClearTemporaryExp();
    void AddTemporaryExp(int value);
    void AddExp(long exp, TransactionPayload payload);

    /// <summary>Resets all points, while the leagues are still locked.</summary>
    void ResetExp();
}
