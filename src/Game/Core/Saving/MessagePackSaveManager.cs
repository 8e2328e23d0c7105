using MessagePack;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// Keeps one record as MessagePack under one key. It is read, or made anew, at the first use; after a change call Save.
/// When it is damaged, the save before it is taken (see <see cref="DatabaseManager.Receive"/>).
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
        if (database.Receive(Key, static bytes => MessagePackSerializer.Deserialize<T?>(bytes, Options)) is { } record) return record;
        saveData = new();
        Save();
        return saveData;
    }
}
