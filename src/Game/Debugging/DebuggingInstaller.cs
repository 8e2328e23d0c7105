using Farshot.Engine;

namespace Farshot.Game.Debugging;

public static class DebuggingInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<AccessProcess>();
        services.Add<CheatLevelWin>();
        services.Add<DebuggerCanvas>();
    }
}
