using System.Reflection;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// Loads remote configuration. Each item is a class, served as a JSON file of the class's name. An item that is missing or
/// invalid has the default values of its class: no error in a file keeps the game from running.
/// </summary>
public sealed class RemoteConfigsManager(SettingsFolders folders) : IInitialize
{
    private const string LocalCopies = "Configs";

    private readonly Dictionary<Type, object> items = [];
    private readonly Dictionary<string, JObject?> files = [];
    private readonly HashSet<string> checkedBundles = [];

    public void Initialize()
    {
        foreach (var folder in folders.Paths)
        {
            if (!Directory.Exists(folder)) Log.Warning($"[RemoteConfigs] There is no folder {folder}; its settings are missing");
            LoadAll(folder, "");
            LoadAll(folder, LocalCopies);
        }
        UnusedSettings.ReportFiles(files.Keys.Select(static name => Path.GetFileName(name)));
    }

    /// <summary>The item of a class, read at its first use and shared by all callers.</summary>
    public T Get<T>() where T : class, new()
    {
        if (items.TryGetValue(typeof(T), out var known)) return (T)known;
        var item = Read<T>();
        items.Add(typeof(T), item);
        return item;
    }

    /// <summary>Whether an item is served, alone or as a part of a larger one. Otherwise its default values count.</summary>
    public bool IsServed<T>() =>
        Load(typeof(T).Name) is not null || typeof(T).GetCustomAttribute<PartOfAttribute>() is { } part && Load(part.Bundle) is not null;

    /// <summary>Replaces an item by a changed copy, for debug tools and tests. The next <see cref="Get"/> returns it.</summary>
    public void Change<T>(Func<T, T> change) where T : class, new() => items[typeof(T)] = change(Get<T>());

    private T Read<T>() where T : class, new()
    {
        if (typeof(T).IsSubclassOf(typeof(JsonRemoteConfig))) return ReadNewest<T>();
        var served = Load(typeof(T).Name);
        if (typeof(T).GetCustomAttribute<PartOfAttribute>() is { } part && Load(part.Bundle) is { } bundle
            && (served is null || FolderOf(typeof(T).Name) < FolderOf(part.Bundle)))
            return Make<T>(CutOut(typeof(T), part, bundle), FileOf(part.Bundle)!) ?? new();
        return served is null ? new() : Make<T>(served, FileOf(typeof(T).Name)!) ?? new();
    }

    /// <summary>Extracts the fields of an item from the larger one that contains it.</summary>
    private JObject CutOut(Type type, PartOfAttribute part, JObject bundle)
    {
        if (bundle.Count > 1 && checkedBundles.Add(part.Bundle)) ReportUnusedParts(part.Bundle, bundle);
        JObject item = new() { [nameof(BaseRemoteConfig.IsEnabled)] = bundle[nameof(BaseRemoteConfig.IsEnabled)] };
        if (part.Prefix.Length == 0) return item;
        foreach (var property in type.GetProperties())
            if (FindServed(bundle, part, property) is { } value) item[property.Name] = value.Value;
        return item;
    }

    /// <summary>Prefix and name may overlap: MoneyFlyDuration is the FlyDuration of MoneyFly.</summary>
    private static JProperty? FindServed(JObject bundle, PartOfAttribute part, PropertyInfo property) => part.Prefix.Length == 0 ? null
        : bundle.Properties().FirstOrDefault(value => value.Name.Length <= part.Prefix.Length + property.Name.Length
            && value.Name.StartsWith(part.Prefix) && value.Name.EndsWith(property.Name));

    private static void ReportUnusedParts(string name, JObject bundle)
    {
        var used = from type in typeof(RemoteConfigsManager).Assembly.GetTypes()
                   let part = type.GetCustomAttribute<PartOfAttribute>()
                   where part?.Bundle == name
                   from property in type.GetProperties()
                   select FindServed(bundle, part, property)?.Name;
        UnusedSettings.ReportFields(name, bundle.Properties().Select(static value => value.Name).Except([nameof(BaseRemoteConfig.IsEnabled), .. used]));
    }

    /// <summary>
    /// Reads the newest valid version of an item: the served one, the built-in one, or the copy in the folder Configs. Of equal
    /// versions the first in this order counts.
    /// </summary>
    private T ReadNewest<T>() where T : class, new()
    {
        var name = typeof(T).Name;
        var build = (JsonRemoteConfig)(object)new T();
        var (served, copy) = (LoadVersioned(name), LoadVersioned(Path.Combine(LocalCopies, name)));
        (JToken? Text, string? Version, string Name)[] sources =
        [
            (served.JsonText, served.Version, "the served text"),
            (build.BuiltInJsonText, build.MinVersion, "the built-in text"),
            (copy.JsonText, copy.Version, "the local copy"),
        ];
        if (!string.IsNullOrEmpty(served.Version) && !ConfigVersion.FromString(served.Version).IsValid)
            Log.Error($"[RemoteConfigs] ERROR: <b>{name}</b>.Version has invalid format: '{served.Version}'. Expected format: X.X.X.X (e.g., 4.1.2.3)");

        var newest = sources.Where(static source => !IsEmpty(source.Text))
            .OrderByDescending(static source => ConfigVersion.FromString(source.Version))
            .Select(static source => Make<T>(source.Text!, source.Name))
            .FirstOrDefault(static made => made is not null) ?? new();
        var item = (JsonRemoteConfig)(object)newest;
        if (!item.HasSwitchBesideText && served.IsEnabled is not null) UnusedSettings.ReportFields(name, [nameof(BaseRemoteConfig.IsEnabled)]);
        return (T)(object)(item with
        {
            Version = served.Version ?? "",
            IsEnabled = item.HasSwitchBesideText ? served.IsEnabled is true : item.IsEnabled,
        });

        static bool IsEmpty(JToken? text) => text is null || text.Type is JTokenType.String && string.IsNullOrWhiteSpace((string?)text);
    }

    private Versioned LoadVersioned(string name) => Load(name) is { } file ? Make<Versioned>(file, FileOf(name)!) ?? new() : new();

    /// <summary>Deserializes an item, or returns null when any field is invalid: half an item would be worse than none.</summary>
    internal static T? Make<T>(JToken values, string source) where T : class, new()
    {
        try
        {
            T item = new();
            var served = values as JObject ?? JObject.Parse((string?)values ?? "");
            using var reader = served.WithoutNulls().CreateReader();
            var serializer = JsonSerializer.Create(new() { ObjectCreationHandling = ObjectCreationHandling.Replace, NullValueHandling = NullValueHandling.Ignore });
            UnusedSettings.ReportFields($"{typeof(T).Name}, {source}", UnusedSettings.FindFields(served, typeof(T), serializer.ContractResolver));
            serializer.Populate(reader, item);
            return item;
        }
        catch (Exception error) when (error is JsonException or ArgumentException or FormatException or OverflowException)
        {
            Log.Error($"[RemoteConfigs] {typeof(T).Name}: {source} cannot be read", error.InnerException as ArgumentException ?? error); // a refused value says why
            return null;
        }
    }

    private void LoadAll(string folder, string below)
    {
        var place = Path.Combine(folder, below);
        if (!Directory.Exists(place)) return;
        foreach (var file in Directory.EnumerateFiles(place, "*.json")) Load(Path.Combine(below, Path.GetFileNameWithoutExtension(file)));
    }

    /// <summary>Reads a served file, once.</summary>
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

    private string? FileOf(string name) => FolderOf(name) is >= 0 and var folder ? PathIn(folder, name) : null;

    /// <summary>The index of the last folder with this file, or -1.</summary>
    private int FolderOf(string name)
    {
        var folder = folders.Paths.Count - 1;
        while (folder >= 0 && !File.Exists(PathIn(folder, name))) folder--;
        return folder;
    }

    private string PathIn(int folder, string name) => Path.Combine(folders.Paths[folder], $"{name}.json");

    /// <summary>File format of a <see cref="JsonRemoteConfig"/>.</summary>
    private sealed class Versioned
    {
        public bool? IsEnabled { get; init; }
        public string? Version { get; init; }

        /// <summary>The settings, as a string that contains JSON or as plain JSON.</summary>
        public JToken? JsonText { get; init; }
    }
}
