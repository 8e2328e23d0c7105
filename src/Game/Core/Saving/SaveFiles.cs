using System.Collections.Concurrent;
using Farshot.Engine;
using Farshot.Engine.Storage;
using MessagePack;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// The saves on the disk: a file for each key, and beside it the save before the last, for the day on which the last one is damaged.
/// What is written together arrives together, or not at all.
/// </summary>
internal sealed class SaveFiles(DataFolder folder)
{
    private const string Extension = ".database";
    private const string Journal = "Journal"; // all that is written at the moment: whoever is killed meanwhile finds the rest here
    private const int MostBroken = 9; // kept of one save; more would only fill the disk

    private static readonly TimeSpan LongestWrite = TimeSpan.FromSeconds(10); // a disk may halt for seconds, and what is not written at the end is lost

    private readonly ConcurrentDictionary<string, byte[]> unwritten = ReadJournal(folder);
    private readonly Lock writing = new();
    private int lastPass;
    private int lastWritten;

    public bool HasUnwritten => !unwritten.IsEmpty;

    /// <summary>What was written last did not arrive.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>All saves were deleted: nothing is written any more.</summary>
    public bool IsDeleted { get; private set; }

    /// <summary>Keeps data until the next write.</summary>
    public void Put(string key, byte[] data)
    {
        if (!IsDeleted) unwritten[key] = data;
    }

    public bool Contains(string key) => unwritten.ContainsKey(key) || File.Exists(PathOf(key));

    /// <summary>The newest data of a key; none when there is no save, or none that may be read.</summary>
    public byte[] Read(string key) => unwritten.TryGetValue(key, out var newest) ? newest : ReadFile(PathOf(key)) ?? [];

    /// <summary>The save before the last one.</summary>
    public byte[] ReadBefore(string key) => ReadFile(PathBefore(key)) ?? [];

    public void Delete(string key)
    {
        lock (writing)
        {
            unwritten.TryRemove(key, out _);
            File.Delete(PathOf(key));
            File.Delete(PathBefore(key));
        }
    }

    public void DeleteAll()
    {
        lock (writing)
        {
            IsDeleted = true;
            unwritten.Clear();
            if (Directory.Exists(folder.Path))
                foreach (var file in Directory.EnumerateFiles(folder.Path, "*" + Extension, SearchOption.AllDirectories)) File.Delete(file);
        }
    }

    /// <summary>Writes everything before it returns, and says whether all of it is on the disk.</summary>
    public bool Write() => Write(++lastPass, unwritten.ToArray());

    /// <summary>The same on a worker.</summary>
    public Task<bool> WriteBesideFrames()
    {
        var (pass, saves) = (++lastPass, unwritten.ToArray()); // here, on the game's thread, between two changes
        return Wait.Work(() => Write(pass, saves));
    }

    /// <summary>Keeps a damaged save under another key: it must go, or it would soon be the save before the last.</summary>
    public string SetAside(string key)
    {
        var kept = key + "_bckp";
        for (var number = 2; Contains(kept) && number <= MostBroken; number++) kept = $"{key}_bckp{number}";
        try
        {
            if (unwritten.TryRemove(key, out var data)) Put(kept, data);
            else if (new FileInfo(PathOf(key)).Length == 0) File.Delete(PathOf(key));
            else File.Move(PathOf(key), PathOf(kept), overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"The broken save {key} cannot be set aside", error); }
        return kept;
    }

    /// <summary>Writes the newest data of each key. What fails stays, and is tried again with the next pass.</summary>
    private bool Write(int pass, KeyValuePair<string, byte[]>[] saves)
    {
        if (!writing.TryEnter(LongestWrite))
        {
            Log.Error("The disk does not answer, and what was saved last is not on it");
            return false;
        }
        try
        {
            if (IsDeleted || pass < lastWritten) return !IsFailing; // a later one was faster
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
