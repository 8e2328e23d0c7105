/*
 * Offers one switch that reads and writes Network.IsReachable, and a label that tells what
 * switching it off does to duels.
 */
using Farshot.Engine.Canvas;
using Farshot.Game.App.Connection;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Debugging;

/// <summary>Debug page that blocks all network access, for testing the game offline.</summary>
public sealed class ConnectionDebugger(Network network) : CustomDebugger
{
    public override string GetTitle() => "Connection";
    public override int GetOrderIndex() => DebuggerOrdering.Connection;
    public override Picture CreateSprite() => SignIcons.NoSignal;

    public override void SetupScreen(Screen screen)
    {
        // The page is built once, so the last argument supplies the current value later on.
        screen.Toggle("Internet is reachable", network.IsReachable, isOn => network.IsReachable = isOn, () => network.IsReachable);
        screen.Label("Off, no duel begins, and one that runs pauses and is left after ten seconds.");
    }
}
