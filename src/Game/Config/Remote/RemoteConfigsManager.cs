using Farshot.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// The settings of all features. Each item is a class, served as a file of the class's name. An item that is not served,
/// or makes no sense, is what its class says without it: nothing that is wrong in a file keeps the game from running.
/// </summary>
public sealed class RemoteConfigsManager(SettingsFolders folders)
{
    private readonly Dictionary<Type, object> items = [];

    /// <summary>The item of a class, read at its first use and shared by all who ask: never change it.</summary>
    public T Get<T>() where T : class, new()
    {
        if (items.TryGetValue(typeof(T), out var known)) return (T)known;
        var item = Read<T>();
        items.Add(typeof(T), item);
        return item;
    }

    /// <summary>Whether settings are served for a class.</summary>
    public bool IsServed<T>() => FileOf(typeof(T)) is not null;

    private T Read<T>() where T : class, new()
    {
        var served = Load(typeof(T));
        T item = new();
        if (item is JsonRemoteConfig versioned) ReadNewest(versioned, served);
        else if (served is not null) Fill(item, served, FileOf(typeof(T))!);
        return item;
    }

    /// <summary>Fills an item with the newer of the served and the built-in text; on equal versions the served one counts.</summary>
    private void ReadNewest(JsonRemoteConfig item, JObject? served)
    {
        var body = served?["JsonText"];
        var servedVersion = ConfigVersion.FromString((string?)served?["Version"]);
        var builtInVersion = ConfigVersion.FromString(item.MinVersion);
        if (body is not null && !servedVersion.IsValid) Log.Error($"[RemoteConfigs] {item.GetType().Name} is served with the version '{served?["Version"]}'; it should look like 1.0.0.3");

        var isFilled = body is not null && (servedVersion.CompareTo(builtInVersion) >= 0 || item.BuiltInJsonText.Length == 0) && FillFrom(body, "the served text");
        if (!isFilled && item.BuiltInJsonText.Length > 0) FillFrom(item.BuiltInJsonText, "the built-in text");
        item.Version = (string?)served?["Version"] ?? item.MinVersion;
        if (served?["IsEnabled"] is { } isEnabled) item.IsEnabled = (bool)isEnabled;

        bool FillFrom(JToken text, string source)
        {
            try { return Fill(item, text as JObject ?? JObject.Parse((string?)text ?? ""), source); }
            catch (JsonException error)
            {
                Log.Error($"[RemoteConfigs] {item.GetType().Name}: {source} cannot be read", error);
                return false;
            }
        }
    }

    private static bool Fill(object item, JObject values, string source)
    {
        try
        {
            using var reader = values.CreateReader();
            JsonSerializer.Create(new() { ObjectCreationHandling = ObjectCreationHandling.Replace }).Populate(reader, item);
            return true;
        }
        catch (Exception error) when (error is JsonException or FormatException or OverflowException)
        {
            Log.Error($"[RemoteConfigs] {item.GetType().Name}: {source} cannot be read", error);
            return false;
        }
    }

    private JObject? Load(Type type)
    {
        if (FileOf(type) is not { } path) return null;
        try { return JObject.Parse(File.ReadAllText(path)); }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings {path} cannot be read", error);
            return null;
        }
    }

    private string? FileOf(Type type) => folders.Paths.Select(folder => Path.Combine(folder, $"{type.Name}.json")).LastOrDefault(File.Exists);
}
