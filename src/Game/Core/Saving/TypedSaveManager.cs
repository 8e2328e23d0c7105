using Newtonsoft.Json;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// Keeps one record as JSON under one key. It is read, or made anew, at the first use; after a change call Save.
/// When it is damaged, the save before it is taken (see <see cref="DatabaseManager.Receive"/>).
/// </summary>
public abstract class TypedSaveManager<T>(DatabaseManager database) : IDatabaseClientString where T : class, new()
{
    private T? saveData;

    protected abstract string Key { get; }

    public T SaveData => saveData ??= Load();

    public string Id => GetType().FullName!;
    public string DatabaseKey => Key;

    public void Save() => database.Provide(this);

    public string GetData() => JsonConvert.SerializeObject(SaveData);

    private T Load()
    {
        if (database.ReceiveRecord<T>(Key) is { } record) return record;
        saveData = new();
        Save();
        return saveData;
    }
}
