using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Leagues;

/// <summary>Registers the services of the leagues, in which players rise by the damage they deal.</summary>
public static class LeaguesInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<LeaguesConfigsProvider>();
        services.Add<LeagueSaveDataManager>();
        services.Add<LeaguesPlayerPlaceCalculator>();
        services.Add<LeagueReports>();
        services.Add<LeaguesExperienceManager>();
        services.Add<LeagueBotsController>();
        services.Add<LeaguesMigrator>();
        services.Add<LeaguesSystem>();
        services.Add<LeagueRewardsManager>();
        services.Add<LeaguesPromotePipelineController>();
        services.Add<LeagueWidgetBehaviour>();
        services.Add(static scope => new FeatureUnlock(FeatureId.Leagues, () => scope.Get<LeaguesConfigsProvider>().RemoteConfig.UnlockLevel));
        services.Add(new LobbyWidget(LobbyPlace.Top, 0, LeagueWidgetTemplate.Build));
        services.Add(UiTemplate.Of<LeagueScreen>(LeagueScreenTemplate.Build));
        services.Add(UiTemplate.Of<MilestoneClaimScreen>(MilestoneClaimTemplate.Build));
        services.Add(UiTemplate.Of<AllLeaguesScreen>(AllLeaguesTemplate.Build));
    }
}
