using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Engine.Storage;

/// <summary>
/// Small settings and counters by name. What changes in a frame is on the disk when the frame ends. A value of another kind
/// than the one asked for counts as missing.
/// </summary>
public sealed class Preferences(DataFolder folder) : IDisposable
{
    private readonly string path = folder.PathOf("preferences.json");
    private JObject? loaded;
    private bool isChanged;
    private bool isFailing;
    private bool isUnread;

    private JObject Values => loaded ??= Load();

    public bool Has(string key) => Values.ContainsKey(key);

    public int Get(string key, int fallback) => Values[key] is { Type: JTokenType.Integer } value ? (int)Math.Clamp((long)value, int.MinValue, int.MaxValue) : fallback;
    public long Get(string key, long fallback) => Values[key] is { Type: JTokenType.Integer } value ? (long)value : fallback;
    public float Get(string key, float fallback) => Values[key] is { Type: JTokenType.Float or JTokenType.Integer } value ? (float)value : fallback;
    public string? Get(string key, string? fallback) => Values[key] is { Type: JTokenType.String } value ? (string?)value : fallback;
    public bool Get(string key, bool fallback) => Get(key, fallback ? 1 : 0) == 1;

    /// <summary>A record that is kept as a text. One that makes no sense is logged and counts as missing.</summary>
    public T GetRecord<T>(string key, T fallback) where T : class
    {
        if (Get(key, null) is not { Length: > 0 } text) return fallback;
        try { return JsonConvert.DeserializeObject<T>(text) ?? fallback; }
        catch (JsonException error)
        {
            Log.Error($"The preference {key} makes no sense: {text}", error);
            return fallback;
        }
    }

    public void Set(string key, int value) => Store(key, value);
    public void Set(string key, long value) => Store(key, value);
    public void Set(string key, float value) => Store(key, value);
    public void Set(string key, string? value) => Store(key, value);
    public void Set(string key, bool value) => Set(key, value ? 1 : 0);
    public void SetRecord<T>(string key, T value) where T : class => Set(key, JsonConvert.SerializeObject(value));

    public void Remove(string key)
    {
        if (Values.Remove(key)) SaveSoon();
    }

    public void Clear()
    {
        Values.RemoveAll();
        SaveSoon();
    }

    public void Dispose() => SaveChanges();

    private void Store(string key, JToken value)
    {
        if (JToken.DeepEquals(Values[key], value)) return;
        Values[key] = value;
        SaveSoon();
    }

    private JObject Load()
    {
        try
        {
            if (AtomicFile.Read(path) is not { } bytes) return [];
            try { return Parse(bytes); }
            catch (JsonException error)
            {
                Log.Error($"The preferences made no sense and start afresh; the old ones are in {AtomicFile.SetAside(path)}", error);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences in {path} cannot be read and stay as they are", error);
            isUnread = true;
        }
        return [];
    }

    private static JObject Parse(byte[] bytes)
    {
        using JsonTextReader reader = new(new StringReader(Encoding.UTF8.GetString(bytes))) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader);
    }

    /// <summary>A match changes a dozen values at once, and each write takes some milliseconds: a frame's changes are written together.</summary>
    private void SaveSoon()
    {
        var isFirst = !isChanged;
        isChanged = true;
        if (SynchronizationContext.Current is not FrameTasks) Save();
        else if (isFirst) SaveAtFrameEnd().Forget();
    }

    private async Task SaveAtFrameEnd()
    {
        await Wait.FrameEnd();
        SaveChanges();
    }

    private void SaveChanges()
    {
        if (isChanged) Save();
    }

    /// <summary>A disk that is full says so once, not at every change; the values stay known until the game ends.</summary>
    private void Save()
    {
        isChanged = false;
        if (isUnread) return;
        try
        {
            AtomicFile.Write(path, Encoding.UTF8.GetBytes(Values.ToString(Formatting.Indented)));
            isFailing = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!isFailing) Log.Error($"The preferences cannot be saved in {path}", error);
            isFailing = true;
        }
    }
}
