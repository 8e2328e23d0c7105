using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Items.Inventory;

/// <summary>
/// Reader for the inventory of the first versions: items serialized as JSON with their class names, and their levels in a
/// separate save. Only values are read; no class is ever instantiated by a name in the file.
/// </summary>
internal sealed class LegacyInventory(DatabaseManager database, ItemsManager items)
{
    private const string ItemsKey = "Inventory";
    private const string LevelsKey = "Upgrades";

    /// <summary>The converted inventory; null when there is no such save, or none that can be read.</summary>
    public InventoryState? Convert()
    {
        if (!database.Contain(ItemsKey)) return null;
        try
        {
            var owned = Read(ItemsKey);
            var levels = Read(LevelsKey);
            var state = InventoryState.CreateNew();
            state.InventoryItems.Clear();
            foreach (var (id, item) in owned)
            {
                if (Constants.Currencies.Exist(id)) state.SetAmount(id, AmountOf(item));
                else if (Constants.FlagItems.Exist(id)) state.FlagItems.Add(id);
                else if (items.GetItem(id) is not { SlotType: not EquipmentSlotType.Unset } known) Log.Error($"Failed to convert item: {id}");
                else
                {
                    state.InventoryItems.Add(new()
                    {
                        Id = id,
                        Amount = AmountOf(item),
                        SlotType = known.SlotType,
                        IsEquipped = Attribute(item, nameof(EquippedAttribute)) is not null,
                        Level = levels.TryGetValue(id, out var level) ? (int)level : 1,
                    });
                }
            }
            return state;
        }
        catch (Exception error) when (error is JsonException or FormatException or OverflowException or ArgumentException)
        {
            Log.Error($"The old inventory cannot be read; it stays where it is, as {ItemsKey}", error);
            return null;
        }
    }

    private Dictionary<string, JToken> Read(string key)
    {
        var text = database.ReceiveString(key);
        return text.Length == 0 ? [] : JObject.Parse(text).Properties().Where(static row => row.Name != "$type")
            .ToDictionary(static row => row.Name, static row => row.Value);
    }

    private static int AmountOf(JToken item) => (int?)Attribute(item, nameof(AmountAttribute))?["_value"] ?? 0;

    private static JObject? Attribute(JToken item, string kind) => item is not JObject attributes ? null : attributes.Descendants().OfType<JObject>()
        .FirstOrDefault(value => ((string?)value["$type"])?.Split(',')[0].EndsWith($".{kind}", StringComparison.Ordinal) is true);
}
