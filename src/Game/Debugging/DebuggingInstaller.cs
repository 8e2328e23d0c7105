/*
 * Registers the panel, the frame rate overlay and the cheat helpers that pages take in their
 * constructors. Pages themselves need no entry, since DebuggerCanvas finds them by reflection, but
 * the services they ask for must be available in the scope.
 */
using Farshot.Engine;
using Farshot.Game.Debugging.Cheats;

namespace Farshot.Game.Debugging;

public static class DebuggingInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<AccessProcess>();
        services.Add<DebuggerCanvas>();
        services.Add<FpsOverlayManager>();
        services.Add<EquipmentCheats>();
        services.Add<RewardLabels>();
        services.Add<CurrencyCheats>();
        services.Add<HabitCheats>();
        services.Add<OfferCheats>();
        services.Add<LogCheats>();
        services.Add<CasesCheatsBuilder>();
        services.Add<WorldClashCheatsBuilder>();
        services.Add<ActionTournamentCheatsBuilder>();
        services.Add<HeadshotCheatsBuilder>();
        services.Add<SurvivalCheatsBuilder>();
    }
}
