using System.Collections.Concurrent;
using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;
using MessagePack;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// The one save store: a file for each key. Whoever has something to save marks itself as pending, as often as it likes;
/// twice a second the store takes the data of all who are pending and a worker writes it. When the game ends, everything
/// is written before the program goes; when it is put aside, at once, for it may not come back. What is taken together arrives
/// together, or not at all: a chest that is open and what was in it, a price and what it bought. The save before the last is kept
/// of each key, for the day on which the last one is damaged.
/// </summary>
public sealed class DatabaseManager(DataFolder folder, FrameTime time, Lifecycle lifecycle) : IInitialize, ITick, IDisposable
{
    private const double SecondsBetweenPasses = 0.5;
    private const string Extension = ".database";
    private const string Journal = "Journal"; // all that is written at the moment: whoever is killed meanwhile finds the rest here
    private const int MostBroken = 9; // kept of one save; more would only fill the disk

    private static readonly TimeSpan LongestWrite = TimeSpan.FromSeconds(10); // a disk may halt for seconds, and what is not written at the end is lost

    private readonly ConcurrentDictionary<string, IDatabaseClient> pending = new();
    private readonly ConcurrentDictionary<string, byte[]> unwritten = ReadJournal(folder);
    private readonly Lock writing = new();
    private readonly HashSet<string> unreadable = [];
    private Task worker = Task.CompletedTask;
    private double nextPass;
    private int lastPass;
    private int lastWritten;
    private bool isClosed;
    private bool isDeleted;

    /// <summary>What was saved last could not be written: the disk is full, or the folder closed. It is tried again until it works.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>A save was damaged, and an older one or a new beginning has taken its place: the player should know.</summary>
    public bool IsDamaged { get; private set; }

    /// <summary>Marks a client as pending. Its data is read at the next pass, not now.</summary>
    public void Provide(IDatabaseClient client)
    {
        if (isDeleted) return;
        pending[client.Id] = client;
        if (isClosed) WritePending(); // somebody saved while the game was already ending
    }

    /// <summary>Saves a text under a key.</summary>
    public void Provide(string key, string data)
    {
        if (string.IsNullOrEmpty(key) || string.IsNullOrEmpty(data)) Log.Error("DatabaseManager: Provided key or data is empty");
        else Provide(key, Encoding.UTF8.GetBytes(data));
    }

    public void Provide(string key, byte[] data)
    {
        if (isDeleted) return;
        unwritten[key] = data;
        if (isClosed) WriteFiles();
    }

    public bool Contain(string key) => unwritten.ContainsKey(key) || File.Exists(PathOf(key));

    /// <summary>The saved text of a key; empty when there is none.</summary>
    public string ReceiveString(string key) => Encoding.UTF8.GetString(ReceiveRaw(key));

    /// <summary>The saved bytes of a key; none when there is no save, or none that may be read.</summary>
    public byte[] ReceiveRaw(string key) => unwritten.TryGetValue(key, out var newest) ? newest : ReadFile(PathOf(key)) ?? [];

    /// <summary>
    /// What is saved under a key; null when there is nothing. A save that makes no sense is kept under the key with "_bckp"
    /// behind it, and the one before it is taken.
    /// </summary>
    /// <param name="read">Makes the record of the bytes; null, or any exception, when they make no sense.</param>
    public T? Receive<T>(string key, Func<byte[], T?> read) where T : class
    {
        if (!Contain(key)) return null;
        var newest = ReceiveRaw(key);
        if (TryRead(key, newest, read) is { } record) return record;
        var kept = SetAside(key);
        var before = TryRead(key, ReadFile(PathBefore(key)) ?? [], read);
        Log.Error($"The save {key} makes no sense. {(before is null ? "It starts afresh" : "The one before it is taken")}; the broken one is kept as {kept}");
        IsDamaged = true;
        return before;
    }

    public void Delete(string key)
    {
        lock (writing)
        {
            unwritten.TryRemove(key, out _);
            File.Delete(PathOf(key));
            File.Delete(PathBefore(key));
        }
    }

    /// <summary>Whoever still runs would save what he remembers: nothing is saved any more until the game starts again.</summary>
    public void DeleteAllGameSaves()
    {
        lock (writing)
        {
            isDeleted = true;
            pending.Clear();
            unwritten.Clear();
            if (Directory.Exists(folder.Path))
                foreach (var file in Directory.EnumerateFiles(folder.Path, "*" + Extension, SearchOption.AllDirectories)) File.Delete(file);
        }
        Log.Info($"Removed all saves: {folder.Path}");
    }

    /// <summary>Saves a text under a key and has written it when it returns.</summary>
    public void WriteSynchronously(string key, string data)
    {
        Provide(key, data);
        WriteFiles();
    }

    /// <summary>Writes everything that is pending, and says whether all of it is on disk.</summary>
    public async Task<bool> FlushPendingAsync()
    {
        var isRead = TakePending();
        return await WriteBesideFrames() && isRead;
    }

    /// <summary>Writes everything that is pending before it returns.</summary>
    public void WritePending()
    {
        TakePending();
        WriteFiles();
    }

    public void Initialize() => lifecycle.Paused += StartPass;

    public void Tick()
    {
        if (time.Unscaled < nextPass || !worker.IsCompleted) return;
        nextPass = time.Unscaled + SecondsBetweenPasses;
        if (!pending.IsEmpty || !unwritten.IsEmpty) StartPass();
    }

    public void Dispose()
    {
        isClosed = true;
        WritePending();
    }

    private void StartPass()
    {
        TakePending();
        worker = WriteBesideFrames();
    }

    private Task<bool> WriteBesideFrames()
    {
        var (pass, saves) = (++lastPass, unwritten.ToArray()); // here, on the game's thread, between two changes
        return Wait.Work(() => WriteFiles(pass, saves));
    }

    /// <summary>
    /// Reads the data of all pending clients here, on the game's thread, so that none changes while it is read. One that fails
    /// stays pending, and says so only once.
    /// </summary>
    private bool TakePending()
    {
        var isRead = true;
        foreach (var id in pending.Keys)
        {
            if (!pending.TryRemove(id, out var client)) continue;
            try
            {
                unwritten[client.DatabaseKey] = client switch
                {
                    IDatabaseClientRaw raw => raw.GetDataAsBytes(),
                    IDatabaseClientString text => Encoding.UTF8.GetBytes(text.GetData()),
                    _ => throw new NotSupportedException($"{client.GetType().Name} has neither text nor bytes to save."),
                };
                unreadable.Remove(id);
            }
            catch (Exception error)
            {
                isRead = false;
                pending.TryAdd(id, client); // unless it has come again meanwhile
                if (unreadable.Add(id)) Log.Error($"DatabaseManager: GetData failed for {client.DatabaseKey}", error);
            }
        }
        return isRead;
    }

    private bool WriteFiles() => WriteFiles(++lastPass, unwritten.ToArray());

    /// <summary>Writes the newest data of each key. What fails stays, and is tried again with the next pass.</summary>
    private bool WriteFiles(int pass, KeyValuePair<string, byte[]>[] saves)
    {
        if (!writing.TryEnter(LongestWrite))
        {
            Log.Error("The disk does not answer, and what was saved last is not on it");
            return false;
        }
        try
        {
            if (isDeleted || pass < lastWritten) return !IsFailing; // a later one was faster
            lastWritten = pass;
            var hasFailed = false;
            if (saves.Length > 1) Try(Journal, () => AtomicFile.Write(PathOf(Journal), MessagePackSerializer.Serialize(saves.ToDictionary())));
            if (!hasFailed)
            {
                foreach (var (key, data) in saves)
                {
                    Try(key, () =>
                    {
                        AtomicFile.Write(PathOf(key), data, folder.PathOf($"{key}-tmp{Extension}"), PathBefore(key));
                        unwritten.TryRemove(new(key, data)); // unless something newer has come meanwhile
                    });
                }
            }
            if (!hasFailed) Try(Journal, () => File.Delete(PathOf(Journal)));
            IsFailing = hasFailed;
            return !hasFailed;

            void Try(string key, Action write)
            {
                try { write(); }
                catch (Exception error) when (error is IOException or UnauthorizedAccessException)
                {
                    if (!IsFailing && !hasFailed) Log.Error($"DatabaseManager: Save for {key} failed", error);
                    hasFailed = true;
                }
            }
        }
        finally { writing.Exit(); }
    }

    /// <summary>What a killed game did not get to write. It counts as if it had been saved a moment ago.</summary>
    private static ConcurrentDictionary<string, byte[]> ReadJournal(DataFolder folder)
    {
        if (ReadFile(folder.PathOf(Journal + Extension)) is not { } bytes) return new();
        try
        {
            var saves = MessagePackSerializer.Deserialize<Dictionary<string, byte[]?>?>(bytes) ?? [];
            foreach (var key in saves.Keys) folder.PathOf(key); // none leads out of the folder
            return new(saves.Where(static save => save.Value is not null)!);
        }
        catch (Exception error) when (error is MessagePackSerializationException or ArgumentException)
        {
            Log.Error("What a killed game was writing cannot be read", error);
            return new();
        }
    }

    private static T? TryRead<T>(string key, byte[] bytes, Func<byte[], T?> read) where T : class
    {
        if (bytes.Length == 0) return null;
        try { return read(bytes); }
        catch (Exception error) // a damaged text can break its reader in many ways
        {
            Log.Warning($"A save of {key} cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>The damaged file must go, or it would soon be the save before the last.</summary>
    private string SetAside(string key)
    {
        var kept = key + "_bckp";
        for (var number = 2; Contain(kept) && number <= MostBroken; number++) kept = $"{key}_bckp{number}";
        try
        {
            if (unwritten.TryRemove(key, out var data)) Provide(kept, data);
            else if (new FileInfo(PathOf(key)).Length == 0) File.Delete(PathOf(key));
            else File.Move(PathOf(key), PathOf(kept), overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"The broken save {key} cannot be set aside", error); }
        return kept;
    }

    private static byte[]? ReadFile(string path)
    {
        try { return AtomicFile.Read(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be read", error);
            return null;
        }
    }

    private string PathOf(string key) => folder.PathOf(key + Extension);
    private string PathBefore(string key) => folder.PathOf($"{key}-before{Extension}");
}
