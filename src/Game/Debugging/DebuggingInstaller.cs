using Farshot.Engine;
using Farshot.Game.Menu.Header;

namespace Farshot.Game.Debugging;

public static class DebuggingInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<AccessProcess>();
        services.Add<DebuggerCanvas>();
    }
}
