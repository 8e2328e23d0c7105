using Farshot.Engine;

namespace Farshot.Game.Combat;

/// <summary>
/// The match settings that combat goes by: those of the running match, whatever the ladder settles meanwhile, and between matches
/// those of the next one.
/// </summary>
public sealed class CurrentMatch(ITournamentsManager ladder)
{
    private TemporaryLevelInfo? running;

    public TemporaryLevelInfo? LevelInfo => running ?? ladder.TemporaryLevelInfo;

    /// <summary>Keeps these settings until the result is disposed.</summary>
    public IDisposable Run(TemporaryLevelInfo match)
    {
        running = match;
        return new Release(() =>
        {
            if (ReferenceEquals(running, match)) running = null;
        });
    }
}
