using Farshot.Engine;

namespace Farshot.Game.UI.Kit;

public static class KitInstaller
{
    public static void Install(ScopeBuilder services) => services.Add<InlineIcons>();
}
