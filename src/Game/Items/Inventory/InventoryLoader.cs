using Farshot.Game.Core.Saving;
using MessagePack;

namespace Farshot.Game.Items.Inventory;

/// <summary>Reads the inventory when the game starts.</summary>
internal sealed class InventoryLoader(DatabaseManager database, ItemsManager items)
{
    public const string Key = "Inventory_new";

    private static readonly MessagePackSerializerOptions Options = MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    public InventoryState Load(out bool isChanged)
    {
        var bytes = database.ReceiveRaw(Key);
        isChanged = bytes.Length == 0;
        var state = isChanged ? InventoryState.CreateNew() : MessagePackSerializer.Deserialize<InventoryState>(bytes, Options);
        foreach (var item in state.InventoryItems) item.Item = items.GetItem(item.Id) ?? new();
        return state;
    }

    public static byte[] Encode(InventoryState state) => MessagePackSerializer.Serialize(state, Options);
}
