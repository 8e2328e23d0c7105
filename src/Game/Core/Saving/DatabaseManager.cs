using System.Collections.Concurrent;
using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// The one save store. Whoever has something to save marks itself as pending, as often as it likes; twice a second the store takes the
/// data of all who are pending, and a worker writes it. When the game ends, everything is written before the program goes; when it is
/// put aside, at once, for it may not come back. What is taken together arrives together, or not at all: a chest that is open and what was
/// in it, a price and what it bought.
/// </summary>
public sealed class DatabaseManager(DataFolder folder, FrameTime time, Lifecycle lifecycle) : IInitialize, ITick, IDisposable
{
    private const double SecondsBetweenPasses = 0.5;

    private readonly SaveFiles files = new(folder);
    private readonly ConcurrentDictionary<string, IDatabaseClient> pending = new();
    private readonly HashSet<string> unreadable = [];
    private Task worker = Task.CompletedTask;
    private double nextPass;
    private bool isClosed;

    /// <summary>What was saved last could not be written: the disk is full, or the folder closed. It is tried again until it works.</summary>
    public bool IsFailing => files.IsFailing;

    /// <summary>A save was damaged, and an older one or a new beginning has taken its place: the player should know.</summary>
    public bool IsDamaged => files.IsDamaged;

    /// <summary>Marks a client as pending. Its data is read at the next pass, not now.</summary>
    public void Provide(IDatabaseClient client)
    {
        if (files.IsDeleted) return;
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
        files.Put(key, data);
        if (isClosed) files.Write();
    }

    public bool Contain(string key) => files.Contains(key);

    /// <summary>The saved text of a key; empty when there is none.</summary>
    public string ReceiveString(string key) => Encoding.UTF8.GetString(ReceiveRaw(key));

    /// <summary>The saved bytes of a key; none when there is no save.</summary>
    public byte[] ReceiveRaw(string key) => files.Read(key);

    /// <summary>
    /// What is saved under a key; null when there is nothing. A save that makes no sense is kept under the key with "_bckp"
    /// behind it, and the one before it takes its place.
    /// </summary>
    /// <param name="read">Makes the record of the bytes; null, or any exception, when they make no sense.</param>
    public T? Receive<T>(string key, Func<byte[], T?> read) where T : class
    {
        while (files.Contains(key))
        {
            if (TryRead(key, files.Read(key), read) is { } record) return record;
            files.SetAside(key);
        }
        return null;
    }

    public void Delete(string key) => files.Delete(key);

    /// <summary>Whoever still runs would save what he remembers: nothing is saved any more until the game starts again.</summary>
    public void DeleteAllGameSaves()
    {
        files.DeleteAll();
        pending.Clear();
        Log.Info($"Removed all saves: {folder.Path}");
    }

    /// <summary>Saves a text under a key and has written it when it returns.</summary>
    public void WriteSynchronously(string key, string data)
    {
        Provide(key, data);
        files.Write();
    }

    /// <summary>Writes everything that is pending, and says whether all of it is on disk.</summary>
    public async Task<bool> FlushPendingAsync()
    {
        var isRead = TakePending();
        return await files.WriteBesideFrames() && isRead;
    }

    /// <summary>Writes everything that is pending before it returns.</summary>
    public void WritePending()
    {
        TakePending();
        files.Write();
    }

    public void Initialize() => lifecycle.Paused += StartPass;

    public void Tick()
    {
        if (time.Unscaled < nextPass || !worker.IsCompleted) return;
        nextPass = time.Unscaled + SecondsBetweenPasses;
        if (!pending.IsEmpty || files.HasUnwritten) StartPass();
    }

    public void Dispose()
    {
        isClosed = true;
        WritePending();
    }

    private void StartPass()
    {
        TakePending();
        worker = files.WriteBesideFrames();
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
                files.Put(client.DatabaseKey, client switch
                {
                    IDatabaseClientRaw raw => raw.GetDataAsBytes(),
                    IDatabaseClientString text => Encoding.UTF8.GetBytes(text.GetData()),
                    _ => throw new NotSupportedException($"{client.GetType().Name} has neither text nor bytes to save."),
                });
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
}
