/*
 * Collects the cheats of four timed events on one page. Each builder draws its own widgets onto
 * the shared screen, and the page is rebuilt whenever it is shown.
 */
using Farshot.Engine.Canvas;
using Farshot.Game.Debugging.Cheats;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of timed events: sets them to any moment of their schedule.</summary>
public sealed class EventDebugger(
    ActionTournamentCheatsBuilder tournament, WorldClashCheatsBuilder worldClash, HeadshotCheatsBuilder headshot, SurvivalCheatsBuilder survival)
        : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "Events";
    public override int GetOrderIndex() => DebuggerOrdering.Event;
    public override Picture CreateSprite() => DebugIcons.Events;

    public override void SetupScreen(Screen screen)
    {
        // The order of these calls is the order of the sections on the page.
        tournament.DrawCheats(screen);
        worldClash.DrawCheats(screen);
        headshot.DrawCheats(screen);
        survival.DrawCheats(screen);
    }
}
