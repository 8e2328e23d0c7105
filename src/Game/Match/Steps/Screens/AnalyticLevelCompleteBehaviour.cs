/*
 * Reports the end of a match under the name that AnalyticLevelStartBehaviour builds, read anew
 * from the ladder at this moment; a win means here that the player is not dead.
 */
using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Steps.SetUp;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>Reports how a match has ended.</summary>
public sealed class AnalyticLevelCompleteBehaviour(Player player) : InstantBehaviour
{
    [Inject] private readonly ILevelAnalytics analytics = null!;
    [Inject] private readonly TournamentsManager ladder = null!;

    protected override void Execute() => analytics.FinishLevel(AnalyticLevelStartBehaviour.NameOf(ladder), !player.IsDead);
}
