using Farshot.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// The settings of all features. Each item is a class, served as a file of the class's name. An item that is not served,
/// or makes no sense, is what its class says without it: nothing that is wrong in a file keeps the game from running.
/// </summary>
public sealed class RemoteConfigsManager(SettingsFolders folders) : IInitialize
{
    private readonly Dictionary<Type, object> items = [];
    private readonly Dictionary<string, JObject?> files = [];

    /// <summary>All served files have been read, and those that make no sense have been named.</summary>
    public bool Initialized { get; private set; }

    public void Initialize()
    {
        foreach (var folder in folders.Paths.Where(Directory.Exists))
            foreach (var file in Directory.EnumerateFiles(folder, "*.json")) Load(Path.GetFileNameWithoutExtension(file));
        Initialized = true;
    }

    /// <summary>The item of a class, read at its first use and shared by all who ask: never change it.</summary>
    public T Get<T>() where T : class, new()
    {
        if (items.TryGetValue(typeof(T), out var known)) return (T)known;
        var item = Read<T>();
        items.Add(typeof(T), item);
        return item;
    }

    /// <summary>Whether settings are served for a class.</summary>
    public bool IsServed<T>() => FileOf(typeof(T).Name) is not null;

    private T Read<T>() where T : class, new()
    {
        var served = Load(typeof(T).Name);
        T item = new();
        if (item is JsonRemoteConfig versioned) ReadNewest(versioned, served);
        else if (served is not null) Fill(item, served, FileOf(typeof(T).Name)!);
        return item;
    }

    /// <summary>
    /// Fills an item with the newest of its texts: the served one, the build's, and the copy that may lie in the folder
    /// Configs. Of equal versions the first of these counts, and where one makes no sense the next one does.
    /// </summary>
    private void ReadNewest(JsonRemoteConfig item, JObject? served)
    {
        var copy = Load(Path.Combine("Configs", item.GetType().Name));
        (JToken? Text, string? Version, string Name)[] sources =
        [
            (served?["JsonText"], (string?)served?["Version"], "the served text"),
            (item.BuiltInJsonText, item.MinVersion, "the built-in text"),
            (copy?["JsonText"], (string?)copy?["Version"], "the local copy"),
        ];
        if (!IsEmpty(sources[0].Text) && !ConfigVersion.FromString(sources[0].Version).IsValid)
            Log.Error($"[RemoteConfigs] ERROR: {item.GetType().Name}.Version has invalid format: '{sources[0].Version}'. Expected format: X.X.X.X (e.g., 4.1.2.3)");

        foreach (var source in sources.OrderByDescending(static source => ConfigVersion.FromString(source.Version)))
            if (!IsEmpty(source.Text) && FillFrom(source.Text!, source.Name)) break;
        item.Version = sources[0].Version ?? item.MinVersion;
        if (served?["IsEnabled"] is { } isEnabled) item.IsEnabled = (bool)isEnabled;

        static bool IsEmpty(JToken? text) => text is null || text.Type is JTokenType.String && string.IsNullOrWhiteSpace((string?)text);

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

    /// <summary>A served file, read once.</summary>
    private JObject? Load(string name)
    {
        if (!files.TryGetValue(name, out var known)) files.Add(name, known = ReadFile(name));
        return known;
    }

    private JObject? ReadFile(string name)
    {
        if (FileOf(name) is not { } path) return null;
        try { return JObject.Parse(File.ReadAllText(path)); }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings {path} cannot be read", error);
            return null;
        }
    }

    private string? FileOf(string name) => folders.Paths.Select(folder => Path.Combine(folder, $"{name}.json")).LastOrDefault(File.Exists);
}
