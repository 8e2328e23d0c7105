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

    private readonly Dictionary<string, IDatabaseClient> pending = [];
    private readonly ConcurrentDictionary<string, byte[]> unwritten = new();
    private readonly Lock writing = new();
    private Task worker = Task.CompletedTask;
    private double nextPass;
    private bool isFailing;
    private bool isClosed;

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

    /// <summary>Writes everything that is pending and ends when it is on disk.</summary>
    public async Task FlushPendingAsync()
    {
        StartPass();
        await worker;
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
        if (pending.Count > 0 || !unwritten.IsEmpty) StartPass();
    }

    public void Dispose()
    {
        isClosed = true;
        WritePending();
    }

    private void StartPass()
    {
        TakePending();
        worker = Wait.Work(() =>
        {
            WriteFiles();
            return true;
        });
    }

    /// <summary>Reads the data of all pending clients here, on the game's thread, so that none changes while it is read.</summary>
    private void TakePending()
    {
        IDatabaseClient[] clients = [.. pending.Values];
        pending.Clear();
        foreach (var client in clients)
        {
            try
            {
                unwritten[client.DatabaseKey] = client switch
                {
                    IDatabaseClientRaw raw => raw.GetDataAsBytes(),
                    IDatabaseClientString text => Encoding.UTF8.GetBytes(text.GetData()),
                    _ => throw new NotSupportedException($"{client.GetType().Name} has neither text nor bytes to save."),
                };
            }
            catch (Exception error) { Log.Error($"DatabaseManager: GetData failed for {client.DatabaseKey}", error); }
        }
    }

    /// <summary>Writes the newest data of each key. What fails stays, and is tried again with the next pass.</summary>
    private void WriteFiles()
    {
        lock (writing)
        {
            foreach (var (key, data) in unwritten)
            {
                try
                {
                    AtomicFile.Write(PathOf(key), data, folder.PathOf($"{key}-tmp{Extension}"));
                    unwritten.TryRemove(new(key, data)); // unless something newer has come meanwhile
                    isFailing = false;
                }
                catch (Exception error) when (error is IOException or UnauthorizedAccessException)
                {
                    if (!isFailing) Log.Error($"DatabaseManager: Save for {key} failed", error);
                    isFailing = true;
                }
            }
        }
    }

    private string PathOf(string key) => folder.PathOf(key + Extension);
}
