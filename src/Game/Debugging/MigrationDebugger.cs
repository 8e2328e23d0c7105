/*
 * Lowers the versions stored in the player's saves, so that migrations have work to do at the next
 * start, and checks the offers for missing items. It runs no migration itself. Labels that are
 * given a function show the present state at each refresh of the widgets, while the two at the top
 * are fixed when the screen is set up.
 */
using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Debugging.Cheats;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Migration;
using Farshot.Game.Match.Progress;
using Farshot.Game.Shop;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of migrations: sets the player's saves to an older version, so that the next start migrates them.</summary>
public sealed class MigrationDebugger(InventoryManager inventory, GameplayManager games, RemoteConfigsManager configs, EquipmentCheats equipment,
    OffersTable table, OffersConfig offers) : CustomDebugger
{
    private const int VersionBeforeReduction = 3; // the version that EquipmentReductionV2Migration starts with

    private string offersValidationSummary = "";

    public override string GetTitle() => "Migration";
    public override int GetOrderIndex() => DebuggerOrdering.Migration;
    public override Picture CreateSprite() => DebugIcons.Migration;

    public override void SetupScreen(Screen screen)
    {
        screen.Label($"Max item save version: {InventoryState.CurrentVersion}");
        screen.Label($"Remote config item save version: {configs.Get<EquipmentMigrationRemoteConfig>().Version}");
        screen.Label("", () => $"Current item save version: {inventory.SaveVersion}");
        screen.ButtonWithInput("Set item save version", "1", text =>
        {
            // Versions above CurrentVersion are ignored, as is text that is not an integer. The
            // refresh runs in either case, so the label shows the version that is really stored.
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var version) && version <= InventoryState.CurrentVersion)
                inventory.DebugSetSaveVersion(version);
            screen.RefreshWidgets();
        }, static () => "1");
        screen.ChangeButton("Test EquipmentReductionV2Migration migration", () =>
        {
            // The retired items give the migration something to work on; the lowered version then
            // makes it due at the next start.
            equipment.Give(equipment.Retired.Select(static item => item.Id));
            inventory.DebugSetSaveVersion(VersionBeforeReduction);
        });
        screen.ChangeButton("Validate Offer Item Refs", ValidateOfferItemRefs);
        screen.Label("", () => offersValidationSummary);

        screen.Label("--- Power-to-Level Migration ---");
        screen.Label("", () => $"GamesProgress version: {games.SaveVersion}");
        screen.Label("", () => $"GamesWon: {games.GlobalGamesWon}");
        screen.ChangeButton("Reset GamesProgress version to 0", () =>
        {
            // Changes only the stored version; nothing is migrated until the app is restarted, as
            // the log says.
            games.DebugResetSaveVersion();
            Log.Info("[MigrationDebugger] Reset GamesProgress version to 0. Restart app to re-run migration.");
        });
    }

    private void ValidateOfferItemRefs()
    {
        // An offer counts as invalid when the lookup by its id gives null. The list keeps the
        // result, so the lookups run once and the log and the summary agree.
        List<string> invalid = [.. table.Offers.Keys.Where(id => offers.GetOfferByID(id) is null)];
        foreach (var id in invalid) Log.Error($"The offer {id} contains an item that is not available");
        // With 2 invalid offers among 30 the label reads "2/30 offers invalid"; the ids themselves
        // are only in the log.
        offersValidationSummary = invalid.Count > 0
            ? $"Last validation: {invalid.Count}/{table.Offers.Count} offers invalid (see console)"
            : $"Last validation: {table.Offers.Count} offers OK";
    }
}
