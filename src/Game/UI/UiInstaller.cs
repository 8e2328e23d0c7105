using Farshot.Engine;
using Farshot.Game.UI.Loading;

namespace Farshot.Game.UI;

public static class UiInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<LoadingScreens>();
        services.Add<FailurePrompt>();
    }
}
