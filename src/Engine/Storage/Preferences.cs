using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Engine.Storage;

/// <summary>
/// Key-value store for small settings and counters. Changes of one frame are written together, by a worker thread. A value of
/// another type than the requested one counts as missing. When the file is damaged or missing, its older copy is read.
/// </summary>
public sealed class Preferences(DataFolder folder) : IDisposable
{
    private static readonly TimeSpan LongestWrite = TimeSpan.FromSeconds(10);

    private readonly string path = folder.PathOf("preferences.json");
    private readonly string pathBefore = folder.PathOf("preferences-before.json");
    private readonly Lock writing = new();
    private JObject? loaded;
    private byte[]? unwritten;
    private bool isChanged;
    private bool isFailing;
    private bool isSealed; // no more writing

    private JObject Values => loaded ??= Load();

    /// <summary>The file exists but cannot be read: recent changes are unknown, and new ones are not saved.</summary>
    public bool IsUnreadable
    {
        get
        {
            _ = Values;
            return field;
        }
        private set;
    }

    public bool Has(string key) => Values.ContainsKey(key);

    public int Get(string key, int fallback) => Values[key] is JValue { Value: long value } ? (int)Math.Clamp(value, int.MinValue, int.MaxValue) : fallback;
    public long Get(string key, long fallback) => Values[key] is JValue { Value: long value } ? value : fallback;
    public float Get(string key, float fallback) => Values[key] is { Type: JTokenType.Float or JTokenType.Integer } value ? (float)value : fallback;
    public string? Get(string key, string? fallback) => Values[key] is { Type: JTokenType.String } value ? (string?)value : fallback;
    public bool Get(string key, bool fallback) => Get(key, fallback ? 1 : 0) == 1;

    /// <summary>Reads a record stored as JSON. An unreadable one is logged and counts as missing.</summary>
    public T GetRecord<T>(string key, T fallback) where T : class
    {
        if (Get(key, null) is not { Length: > 0 } text) return fallback;
        try { return SavedJson.Read<T>(text) ?? fallback; }
        catch (Exception error) // damaged text can cause any exception
        {
            Log.Error($"Failed to deserialize {typeof(T).Name} json value: {text}", error);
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

    /// <summary>Deletes all values. Nothing more is written until the next start.</summary>
    public void DeleteAll()
    {
        Values.RemoveAll();
        isSealed = true;
        lock (writing)
        {
            unwritten = null;
            if (!Directory.Exists(folder.Path)) return;
            File.Delete(path);
            File.Delete(pathBefore);
        }
    }

    public void Dispose()
    {
        if (isChanged) Collect();
        Write();
    }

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
            if (AtomicFile.ReadWhenFree(path) is { } bytes)
            {
                if (Parse(bytes) is { } values) return values;
                Log.Error($"The preferences are damaged; their older copy is used. The damaged file is kept as {AtomicFile.SetAside(path)}");
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences in {path} cannot be read and stay as they are; their older copy is used", error);
            isSealed = IsUnreadable = true;
        }
        try { return AtomicFile.ReadWhenFree(pathBefore) is { } older && Parse(older) is { } valuesBefore ? valuesBefore : []; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The older copy of the preferences in {pathBefore} cannot be read", error);
            return [];
        }
    }

    private static JObject? Parse(byte[] bytes)
    {
        using JsonTextReader reader = new(new StreamReader(new MemoryStream(bytes))) { DateParseHandling = DateParseHandling.None };
        try { return JObject.Load(reader); }
        catch (Exception) { return null; } // damaged text can cause any exception
    }

    /// <summary>Defers the write to the end of the frame: a match changes a dozen values at once, and each write takes milliseconds.</summary>
    private void SaveSoon()
    {
        var isFirst = !isChanged;
        isChanged = true;
        if (SynchronizationContext.Current is not FrameTasks)
        {
            Collect();
            Write();
        }
        else if (isFirst) SaveAtFrameEnd().Forget();
    }

    private async Task SaveAtFrameEnd()
    {
        await Wait.FrameEnd();
        Collect();
        await Wait.Work(() =>
        {
            Write();
            return true;
        });
    }

    private void Collect()
    {
        isChanged = false;
        if (!isSealed) unwritten = Encoding.UTF8.GetBytes(Values.ToString(Formatting.Indented));
    }

    /// <summary>After a failure the write is repeated with the next change, and at the end of the game.</summary>
    private void Write()
    {
        if (!writing.TryEnter(LongestWrite)) return; // the disk does not respond
        try
        {
            if (Interlocked.Exchange(ref unwritten, null) is { } newest && !TryWrite(newest)) Interlocked.CompareExchange(ref unwritten, newest, null);
        }
        finally { writing.Exit(); }
    }

    /// <summary>Logs a full disk once, not at every change.</summary>
    private bool TryWrite(byte[] values)
    {
        try
        {
            AtomicFile.Write(path, values, before: pathBefore);
            isFailing = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!isFailing) Log.Error($"The preferences cannot be saved in {path}", error);
            isFailing = true;
        }
        return !isFailing;
    }
}
