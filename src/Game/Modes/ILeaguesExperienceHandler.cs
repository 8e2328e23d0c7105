using Farshot.Game.Publisher;

namespace Farshot.Game.Modes;

/// <summary>Keeps the league points: all of them, and those that a match has brought and nobody has shown yet.</summary>
public interface ILeaguesExperienceHandler
{
    /// <summary>What the match has brought so far.</summary>
    int TemporaryExp { get; }

    void ClearTemporaryExp();
    void AddTemporaryExp(int value);
    void AddExp(long exp, TransactionPayload payload);

    /// <summary>Takes all points away: nobody has any before the leagues open.</summary>
    void ResetExp();
}
