namespace Farshot.Game.Core.Saving;

/// <summary>
/// Keeps one record under one key. It is read, or made anew, at the first use; after a change call <see cref="Save"/>.
/// When it is damaged, the save before it is taken (see <see cref="DatabaseManager.Receive"/>).
/// </summary>
public abstract class SaveManager<T>(DatabaseManager database) : IDatabaseClient where T : class, new()
{
    private T? saveData;

    protected abstract string Key { get; }

    public T SaveData => saveData ??= Load();

    public string Id => GetType().FullName!;
    public string DatabaseKey => Key;

    public void Save() => database.Provide(this);

    /// <summary>Makes the record of its bytes; null, or any exception, when they make no sense.</summary>
    protected abstract T? Read(byte[] bytes);

    private T Load()
    {
        if (database.Receive(Key, Read) is { } record) return record;
        saveData = new();
        Save();
        return saveData;
    }
}
