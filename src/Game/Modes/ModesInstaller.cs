using Farshot.Engine;

namespace Farshot.Game.Modes;

public static class ModesInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<NoWorldClash>();
    }
}
