using Farshot.Engine;
using Farshot.Game.Config.Loading;

namespace Farshot.Game.Match;

public static class MatchInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<FirstLevelOnly>();
        services.Add<StandingDuel>();
        services.Add(static scope => new SceneTemplate(SceneNames.MainMenu, scope.Get<StandingDuel>().Build)); // until there is a lobby
    }
}
