using Farshot.Engine;
using Farshot.Game.Config.Loading;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Match.Hud;

namespace Farshot.Game.Match;

public static class MatchInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<NoGamesPlayed>();
        services.Add(static scope => new FormulaVariable("{lvl}", () => scope.Get<IGameplayManager>().CurrentLevel));
        services.Add<FirstLevelOnly>();
        services.Add<BareView>();
        services.Add<HealthService>();
        services.Add<StandingDuel>();
        services.Add(static scope => new SceneTemplate(SceneNames.Match, scope.Get<StandingDuel>().BuildMatch)); // until there is a match
        services.Add(static scope => new SceneTemplate(SceneNames.MainMenu, scope.Get<StandingDuel>().BuildMenu)); // until there is a lobby
    }
}
