using Farshot.Engine;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Steps;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Tells that a duel has begun. A tourney is reported as one match, with its first round.</summary>
public sealed class ReportRingRoundBehaviour : InstantBehaviour
{
    [Inject] private readonly RankedManager tourney = null!;
    [Inject] private readonly RingTourney ring = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;
    [Inject] private readonly GameplayManager games = null!;

    protected override void Execute()
    {
        games.HandleGameStarted();
        if (!tourney.HasEliminatedMembers) analytics.StartLevel(ring.LevelName);
    }
}
