namespace Farshot.Game.Core.Saving;

/// <summary>
/// Base of save managers: one record under one key, read or created at its first use. Call <see cref="Save"/> after a change. A damaged
/// record is replaced by its older copy (see <see cref="DatabaseManager.Receive"/>).
/// </summary>
public abstract class SaveManager<T>(DatabaseManager database) : IDatabaseClient where T : class, new()
{
    private T? saveData;

    protected abstract string Key { get; }

    public T SaveData => saveData ??= Load();

    public string Id => GetType().FullName!;
    public string DatabaseKey => Key;

    public void Save() => database.Provide(this);

    /// <summary>Deserializes the record; null, or any exception, for unreadable bytes.</summary>
    protected abstract T? Read(byte[] bytes);

    private T Load()
    {
        if (database.Receive(Key, Read) is { } record) return record;
        saveData = new();
        Save();
        return saveData;
    }
}
