using Farshot.Engine.Storage;

namespace Farshot.Game.Debugging;

/// <summary>Who may open the testers' panel: trusted people whose preferences say so, or everybody in a run that was started for testing.</summary>
public sealed class AccessProcess(Preferences preferences, AccessProcess.TestRun? testRun = null)
{
    public bool HasAccess() => testRun is not null || preferences.Get("accessButton", 0) == 1;

    public bool IsTrusted() => testRun is not null || preferences.Get("trustedUser", 0) == 1;

    /// <summary>Registered as a service where the game was started for testing.</summary>
    public sealed record TestRun;
}
