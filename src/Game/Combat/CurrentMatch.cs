using Farshot.Engine;

namespace Farshot.Game.Combat;

/// <summary>
/// Provider of the match settings for combat: those of the running match, even if the ladder prepares another one meanwhile;
/// between matches those of the next one.
/// </summary>
public sealed class CurrentMatch(ITournamentsManager ladder)
{
    private TemporaryLevelInfo? running;

    public TemporaryLevelInfo? LevelInfo => running ?? ladder.TemporaryLevelInfo;

    /// <summary>Fixes these settings until the result is disposed.</summary>
    public IDisposable Run(TemporaryLevelInfo match)
    {
        running = match;
        return new Release(() =>
        {
            if (ReferenceEquals(running, match)) running = null;
        });
    }
}
