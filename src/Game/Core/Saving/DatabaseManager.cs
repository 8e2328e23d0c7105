using System.Collections.Concurrent;
using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// The save store. Clients mark themselves as pending; twice a second the data of all pending clients is collected on the game's thread
/// and written by a worker; when the game is suspended, at once. When it ends, everything is written synchronously. Data collected together
/// is stored atomically: an opened chest with its contents, a price with the purchase.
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

    /// <summary>The last write failed, because the disk is full or the folder is not writable. It is retried.</summary>
    public bool IsFailing => files.IsFailing;

    /// <summary>A damaged save was replaced by its older copy or by a new one: the player should be told.</summary>
    public bool IsDamaged => files.IsDamaged;

    /// <summary>Marks a client as pending. Its data is read at the next pass.</summary>
    public void Provide(IDatabaseClient client)
    {
        if (files.IsDeleted) return;
        pending[client.Id] = client;
        if (isClosed) WritePending(); // a change while the game is ending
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
    /// Reads the record of a key; null when there is none. An unreadable save is kept under the key with the suffix "_bckp", and its older
    /// copy is read instead.
    /// </summary>
    /// <param name="read">Deserializes the record; null, or any exception, for unreadable bytes.</param>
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

    /// <summary>Deletes all saves. Nothing is written any more until the next start, or running services would save their state again.</summary>
    public void DeleteAllGameSaves()
    {
        files.DeleteAll();
        pending.Clear();
        Log.Info($"Removed all saves: {folder.Path}");
    }

    /// <summary>Writes a text under a key before it returns.</summary>
    public void WriteSynchronously(string key, string data)
    {
        Provide(key, data);
        files.Write();
    }

    /// <summary>Writes everything that is pending; false when some of it could not be written.</summary>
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
    /// Collects the data of all pending clients on the game's thread, so that none changes while it is read. A client that throws stays
    /// pending, and is logged once.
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
                pending.TryAdd(id, client); // unless it was marked again meanwhile
                var read = client is IDatabaseClientRaw ? nameof(IDatabaseClientRaw.GetDataAsBytes) : nameof(IDatabaseClientString.GetData);
                if (unreadable.Add(id)) Log.Error($"DatabaseManager: {read} failed for {client.DatabaseKey}", error);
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
