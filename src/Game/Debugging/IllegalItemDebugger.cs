/*
 * Reports which retired items the player owns and how many of their possible replacements are
 * owned too, and grants such items for testing. The buttons store their results in lastAction and
 * report and then set the screen up again, which draws both from these fields. A grant ends with a
 * diagnosis, so the report describes the inventory after it. BuildReport classifies the items,
 * with FindReplacements supplying the pool for each.
 */
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Debugging.Cheats;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Remote;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of retired equipment: finds it in the player's inventory, and grants some, as players of earlier versions own it.</summary>
public sealed class IllegalItemDebugger(InventoryManager inventory, ItemsManager items, RemoteConfigsManager configs, EquipmentCheats equipment)
    : CustomDebugger
{
    /// <summary>
    /// Serves as the hint and the prefilled text of the input, and is also the id that is granted
    /// when the input is blank.
    /// </summary>
    private const string Example = "Buzzblade";

    private string lastAction = "";
    private IReadOnlyList<string> report = [];

    public override string GetTitle() => "Illegal Items";
    public override int GetOrderIndex() => DebuggerOrdering.IllegalItem;
    public override Picture CreateSprite() => DebugIcons.IllegalItems;

    public override void SetupScreen(Screen screen)
    {
        screen.Label($"ActiveItemRemoteConfig version: {configs.Get<ActiveItemRemoteConfig>().Version}");
        screen.Label($"Whitelisted equipment ids: {equipment.Active.Count}");
        screen.Button("Diagnose NRE risk (read-only)", Diagnose);
        // This filter and the one of the next button are complements, so together they grant the
        // whole of equipment.Retired.
        screen.Button("Grant retired EPIC set (bypass safeguard)",
            () => Grant(equipment.Retired.Where(static item => item.Rarity is RarityType.Epic).Select(static item => item.Id)));
        screen.Button("Grant retired Uncommon/Rare set (bypass safeguard)",
            () => Grant(equipment.Retired.Where(static item => item.Rarity is not RarityType.Epic).Select(static item => item.Id)));
        screen.ButtonWithInput("Grant single id (bypass safeguard)", Example, id => Grant([string.IsNullOrWhiteSpace(id) ? Example : id]),
            static () => Example);
        if (lastAction.Length > 0) screen.Label(lastAction);
        foreach (var line in report) screen.Label(line);

        void Grant(IEnumerable<string> ids)
        {
            // Callers pass lazy queries; copying them runs each query once, so that Give and the
            // counts below work on the same ids.
            List<string> wanted = [.. ids];
            var unknown = equipment.Give(wanted);
            // Give returns the ids it could not find, so 5 wanted ids with 2 unknown read as
            // "Granted 3 item(s)".
            lastAction = unknown.Count > 0
                ? $"Granted {wanted.Count - unknown.Count} item(s). Not in catalog: {string.Join(", ", unknown)}"
                : $"Granted {wanted.Count} item(s), safeguard suppressed.";
            // Must come after lastAction is set, because it rebuilds the screen that shows that
            // text.
            Diagnose();
        }

        void Diagnose()
        {
            report = BuildReport();
            screen.ReSetupScreen();
        }
    }

    /// <summary>For each retired item: the number of possible replacements, and whether the player owns it.</summary>
    private IReadOnlyList<string> BuildReport()
    {
        var (guaranteed, risky, inert) = (0, 0, 0);
        List<string> lines = [];
        foreach (var item in equipment.Retired.Where(item => inventory.GetItem(item.Id) is not null))
        {
            var pool = FindReplacements(item);
            var owned = pool.Count(id => inventory.GetItem(id) is not null);
            // The order of the cases matters: an empty pool also has no owned items, and must
            // match first to count as harmless. A pool of 4 with none owned is guaranteed; with 1
            // owned it reads "NRE risk 3/4".
            var result = (pool.Count, owned) switch
            {
                (0, _) => "no replacement pool -> no swap",
                (_, 0) => $"NRE GUARANTEED (0/{pool.Count} pool owned)",
                _ => $"NRE risk {pool.Count - owned}/{pool.Count}",
            };
            lines.Add($"{item.Id} [{item.Rarity}/{item.SlotType}] {result}");
            // Tests in the same order as the switch above, so that the totals of the heading agree
            // with the lines.
            if (pool.Count == 0) inert++;
            else if (owned == 0) guaranteed++;
            else risky++;
        }
        return lines.Count == 0
            ? ["Owned non-whitelisted equipment: none. Profile is not vulnerable."]
            : [$"Owned non-whitelisted: guaranteed={guaranteed} risky={risky} inert={inert}", .. lines];
    }

    private List<string> FindReplacements(Item item)
    {
        var config = configs.Get<ActiveItemRemoteConfig>();
        // A missing or empty pool for this rarity and slot falls back to a pool chosen by rarity
        // alone. The offset maps Uncommon to CommonItem and the next rarity to the next
        // InventoryType, so both enums must keep matching orders.
        IEnumerable<InventoryType> pool = config.Pool(item.Rarity, item.SlotType) is { Count: > 0 } same
            ? same : config.PoolOf(InventoryType.CommonItem + (item.Rarity - RarityType.Uncommon));
        // OfType drops the types for which GetItemId gives null, so they don't count towards the
        // size of the pool.
        return [.. pool.Select(items.GetItemId).OfType<string>()];
    }
}
