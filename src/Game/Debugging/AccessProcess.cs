using Farshot.Engine.Storage;

namespace Farshot.Game.Debugging;

/// <summary>Access control of the debug panel: for testers with an entry in their preferences, and for all players in a test run.</summary>
public sealed class AccessProcess(Preferences preferences, AccessProcess.TestRun? testRun = null)
{
    public bool HasAccess() => testRun is not null || preferences.Get("accessButton", 0) == 1;

    public bool IsTrusted() => testRun is not null || preferences.Get("trustedUser", 0) == 1;

    /// <summary>Registered as a service when the game was started for testing.</summary>
    public sealed record TestRun;
}
