using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// Keeps one record as JSON under one key. It is read, or made anew, at the first use; after a change call Save.
/// A save that makes no sense is kept under the key with "_bckp" behind it.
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
        var text = database.ReceiveString(Key);
        if (text.Length > 0)
        {
            try
            {
                if (JsonConvert.DeserializeObject<T>(text) is { } record) return record;
            }
            catch (JsonException error) { Log.Error($"The save {Key} makes no sense and starts afresh; the old one is kept as {Key}_bckp", error); }
            database.Provide(Key + "_bckp", text);
        }
        saveData = new();
        Save();
        return saveData;
    }
}
