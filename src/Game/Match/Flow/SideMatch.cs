using Farshot.Engine;
using Farshot.Game.App.Loading;

namespace Farshot.Game.Match.Flow;

/// <summary>A kind of match outside the ladder.</summary>
/// <param name="Scene">The name of its scene.</param>
/// <param name="OtherDuels">The number of bot duels beside the player's.</param>
public sealed record SideMatch(string Scene, Func<MatchTemplate.Duel, MatchGameplayExecutor> Build, int OtherDuels = 0)
{
    public static void Install(ScopeBuilder services, SideMatch match)
    {
        services.Add(match);
        services.Add(scope => new SceneTemplate(match.Scene, cancel => scope.Get<MatchTemplate>().Build(match.Scene, match.Build, cancel, match.OtherDuels)));
    }
}
