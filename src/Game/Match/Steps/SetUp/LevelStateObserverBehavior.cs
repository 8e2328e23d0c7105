using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>From now on, and until the match's scene goes, it is counted what the player does.</summary>
public sealed class LevelStateObserverBehavior(Player player) : InstantBehaviour
{
    private MatchObserver observer = null!;

    /// <summary>Where league points and scores of this match come from, as reports name it.</summary>
    public string Placement { get; init; } = Placements.Undefined;

    public override void Release() => observer.Dispose();

    protected override void Execute() => observer.Start(player);

    [Inject]
    private void Construct(EventsManager events, ILeaguesSystem leagues, ILeaguesExperienceHandler experience, IHeadshotEvent headshots,
        LevelStateManager state) =>
        observer = new(events, leagues, experience, headshots, state) { Placement = Placement, FramesDelayToUpdateLeagues = 3 };
}
