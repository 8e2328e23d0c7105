using Farshot.Engine;
using MessagePack;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// Keeps one record as MessagePack under one key. It is read, or made anew, at the first use; after a change call Save.
/// A save that makes no sense is kept under the key with "_bckp" behind it.
/// </summary>
public abstract class MessagePackSaveManager<T>(DatabaseManager database) : IDatabaseClientRaw where T : class, new()
{
    private static readonly MessagePackSerializerOptions Options = MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    private T? saveData;

    protected abstract string Key { get; }

    public T SaveData => saveData ??= Load();

    public string Id => GetType().FullName!;
    public string DatabaseKey => Key;

    public void Save() => database.Provide(this);

    public byte[] GetDataAsBytes() => MessagePackSerializer.Serialize(SaveData, Options);

    private T Load()
    {
        var bytes = database.ReceiveRaw(Key);
        if (bytes.Length > 0)
        {
            try
            {
                if (MessagePackSerializer.Deserialize<T>(bytes, Options) is { } record) return record;
            }
            catch (MessagePackSerializationException error)
            {
                Log.Error($"The save {Key} makes no sense and starts afresh; the old one is kept as {Key}_bckp", error);
            }
            database.Provide(Key + "_bckp", bytes);
        }
        saveData = new();
        Save();
        return saveData;
    }
}
