using System.Collections.Concurrent;
using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// The one save store: a file for each key. Whoever has something to save marks itself as pending, as often as it likes;
/// twice a second the store takes the data of all who are pending and a worker writes it. When the game ends, everything
/// is written before the program goes; when it is put aside, at once, for it may not come back.
/// </summary>
public sealed class DatabaseManager(DataFolder folder, FrameTime time, Lifecycle lifecycle) : IInitialize, ITick, IDisposable
{
    private const double SecondsBetweenPasses = 0.5;
    private const string Extension = ".database";

    private readonly ConcurrentDictionary<string, IDatabaseClient> pending = new();
    private readonly ConcurrentDictionary<string, byte[]> unwritten = new();
    private readonly Lock writing = new();
    private readonly HashSet<string> unreadable = [];
    private Task worker = Task.CompletedTask;
    private double nextPass;
    private bool isClosed;

    /// <summary>What was saved last could not be written: the disk is full, or the folder closed. It is tried again until it works.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>Marks a client as pending. Its data is read at the next pass, not now.</summary>
    public void Provide(IDatabaseClient client)
    {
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
        unwritten[key] = data;
        if (isClosed) WriteFiles();
    }

    public bool Contain(string key) => unwritten.ContainsKey(key) || File.Exists(PathOf(key));

    /// <summary>The saved text of a key; empty when there is none.</summary>
    public string ReceiveString(string key) => Encoding.UTF8.GetString(ReceiveRaw(key));

    /// <summary>The saved bytes of a key; none when there is no save.</summary>
    public byte[] ReceiveRaw(string key) => unwritten.TryGetValue(key, out var newest) ? newest : AtomicFile.Read(PathOf(key)) ?? [];

    public void Delete(string key)
    {
        lock (writing)
        {
            unwritten.TryRemove(key, out _);
            File.Delete(PathOf(key));
        }
    }

    public void DeleteAllGameSaves()
    {
        lock (writing)
        {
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

    private Task<bool> WriteBesideFrames() => Wait.Work(WriteFiles);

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

    /// <summary>Writes the newest data of each key. What fails stays, and is tried again with the next pass.</summary>
    private bool WriteFiles()
    {
        lock (writing)
        {
            var hasFailed = false;
            foreach (var (key, data) in unwritten)
            {
                try
                {
                    AtomicFile.Write(PathOf(key), data, folder.PathOf($"{key}-tmp{Extension}"));
                    unwritten.TryRemove(new(key, data)); // unless something newer has come meanwhile
                }
                catch (Exception error) when (error is IOException or UnauthorizedAccessException)
                {
                    if (!IsFailing && !hasFailed) Log.Error($"DatabaseManager: Save for {key} failed", error);
                    hasFailed = true;
                }
            }
            IsFailing = hasFailed;
            return !hasFailed;
        }
    }

    private string PathOf(string key) => folder.PathOf(key + Extension);
}
