using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;

namespace Farshot.Game.App;

public static class AppInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<LoadingScreens>();
        services.Add<FailurePrompt>();
        services.Add<InternetCheckerPopup>();
    }
}
