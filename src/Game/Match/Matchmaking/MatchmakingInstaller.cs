using Farshot.Engine;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Matchmaking;

public static class MatchmakingInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add(UiTemplate.Of<MatchmakingView>(MatchmakingTemplate.Build, MatchmakingViewController.AssetName));
        services.Add(UiTemplate.Of<MatchmakingView>(MatchmakingTemplate.BuildRevamp2, MatchmakingViewController.AssetNameRevamp2));
        services.Add(UiTemplate.Of<MatchmakingViewRevamp>(MatchmakingRevampTemplate.Build, MatchmakingViewController.AssetNameRevamp));
        services.Add<MatchmakingViewController>();
    }
}
