using Farshot.Engine;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Results;

public static class ResultsInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add(UiTemplate.Of<WinGameView>(WinGameTemplate.Build, MatchWinViewController.AssetName));
        services.Add(UiTemplate.Of<LoseGameView>(LoseGameTemplate.Build, MatchLoseViewController.AssetName));
        services.Add<RewardDoubling>();
        services.Add<HeadshotWinPoints>();
        services.Add<LeagueWinPoints>();
        services.Add<MatchWinViewController>();
        services.Add<LoseGameDependencies>();
        services.Add<MatchLoseViewController>();
        services.Add<RudiroLoseViewController>();
        services.Add<SurvivalLoseViewController>();
    }
}
