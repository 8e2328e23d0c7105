using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps;

/// <summary>A kind of match beside the ladder.</summary>
/// <param name="Scene">Its name.</param>
/// <param name="OtherDuels">How many are fought beside the player's.</param>
public sealed record StepMatch(string Scene, Func<MatchTemplate.Duel, RunningMatch> Steps, int OtherDuels = 0)
{
    public static void Install(ScopeBuilder services, StepMatch match)
    {
        services.Add(match);
        services.Add(scope => new SceneTemplate(match.Scene, cancel => scope.Get<MatchTemplate>().Build(match.Scene, match.Steps, cancel, match.OtherDuels)));
    }
}
