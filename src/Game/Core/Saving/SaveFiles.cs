using System.Collections.Concurrent;
using System.IO.Enumeration;
using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;
using MessagePack;

namespace Farshot.Game.Core.Saving;

/// <summary>
/// Save files on disk: one for each key, with an older copy that replaces a damaged or missing one. All are read at the start and cached.
/// A write pass is atomic by a journal.
/// </summary>
internal sealed class SaveFiles
{
    private const string Extension = ".database";
    private const string Before = "-before";
    private const string Aside = "-tmp";
    private const string Broken = "_bckp";
    private const string Journal = "Journal"; // the data of the running write pass: the next start completes it after a kill
    private const string Checksums = "Checksums";
    private const int MostBroken = 9; // copies kept of one save; more would only fill the disk

    private static readonly TimeSpan LongestWrite = TimeSpan.FromSeconds(10); // a disk may stall for seconds, and what is not written at the end is lost
    private static readonly TimeSpan ShortHold = TimeSpan.FromSeconds(0.05); // after a failure in the same pass: the end of the game waits for each file

    private readonly DataFolder folder;
    private readonly SaveChecksums checksums;
    private readonly ConcurrentDictionary<string, byte[]> newest = new();
    private readonly ConcurrentDictionary<string, byte[]> unwritten = new();
    private readonly Lock writing = new();
    private int lastPass;
    private int lastWritten;
    private bool isHeld; // a file could not be written in this pass

    /// <exception cref="SaveHeldException">A save cannot be opened at the moment.</exception>
    public SaveFiles(DataFolder folder)
    {
        this.folder = folder;
        checksums = new(PathOf(Checksums));
        ReadJournal();
        foreach (var key in FindKeys()) Load(key);
    }

    public bool HasUnwritten => !unwritten.IsEmpty;

    /// <summary>The last write failed.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>A damaged or missing save was replaced by its older copy or by a new one.</summary>
    public bool IsDamaged { get; private set; }

    /// <summary>All saves were deleted: nothing is written any more.</summary>
    public bool IsDeleted { get; private set; }

    /// <summary>Stores data for the next write pass.</summary>
    public void Put(string key, byte[] data)
    {
        if (!IsDeleted) newest[key] = unwritten[key] = data;
    }

    public bool Contains(string key) => newest.ContainsKey(key);

    /// <summary>The newest data of a key; none when there is no save.</summary>
    public byte[] Read(string key) => newest.GetValueOrDefault(key, []);

    public void Delete(string key)
    {
        lock (writing)
        {
            newest.TryRemove(key, out _);
            unwritten.TryRemove(key, out _);
            foreach (var file in new[] { PathOf(key), PathOf(key + Before) })
                if (File.Exists(file)) File.Delete(file); // Delete throws where there is no folder yet
        }
    }

    public void DeleteAll()
    {
        lock (writing)
        {
            IsDeleted = true;
            newest.Clear();
            unwritten.Clear();
            if (!Directory.Exists(folder.Path)) return;
            EnumerationOptions everywhere = new() { RecurseSubdirectories = true, IgnoreInaccessible = true, AttributesToSkip = FileAttributes.None };
            FileSystemEnumerable<string> files = new(folder.Path, static (ref entry) => entry.ToFullPath(), everywhere)
            {
                ShouldIncludePredicate = static (ref entry) => !entry.IsDirectory && entry.FileName.EndsWith(Extension, StringComparison.Ordinal),
                ShouldRecursePredicate = static (ref entry) => !entry.Attributes.HasFlag(FileAttributes.ReparsePoint), // links may lead out of the folder
            };
            foreach (var file in files)
            {
                try { File.Delete(file); }
                catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"{file} cannot be deleted", error); }
            }
        }
    }

    /// <summary>Writes all new data synchronously; false when some of it could not be written.</summary>
    public bool Write() => Write(++lastPass, unwritten.ToArray(), newest.ToArray());

    /// <summary>Writes all new data on a worker thread.</summary>
    public Task<bool> WriteBesideFrames()
    {
        var (pass, saves, all) = (++lastPass, unwritten.ToArray(), newest.ToArray()); // snapshot on the game's thread, between two changes
        return Wait.Work(() => Write(pass, saves, all));
    }

    /// <summary>Moves a damaged save to another key, and restores its older copy if there is one.</summary>
    public void SetAside(string key)
    {
        var older = ReadSave(key + Before) ?? [];
        lock (writing)
        {
            IsDamaged = true;
            newest.TryRemove(key, out var broken);
            unwritten.TryRemove(key, out _);
            var kept = key + Broken;
            for (var number = 2; (Contains(kept) || File.Exists(PathOf(kept))) && number <= MostBroken; number++) kept = key + Broken + number;
            try
            {
                if (broken is { Length: 0 }) File.Delete(PathOf(key));
                else if (File.Exists(PathOf(key))) File.Move(PathOf(key), PathOf(kept), overwrite: true);
                else if (broken is not null) Put(kept, broken);
                if (broken is { Length: > 0 }) newest[kept] = broken;
                if (older.Length == 0 || older.AsSpan().SequenceEqual(broken)) File.Delete(PathOf(key + Before));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"The broken save {key} cannot be set aside", error); }
            var hasOlder = older.Length > 0 && !older.AsSpan().SequenceEqual(broken);
            if (hasOlder) Put(key, older); // written back, or it would be missing at the next start
            Log.Error($"The save {key} is damaged or missing. {(hasOlder ? "The one before it is taken" : "It starts afresh")}; a broken one is kept as {kept}");
        }
    }

    /// <summary>
    /// Writes the newest data of each key, and every save whose file has disappeared while the game runs. Failed writes are retried with the
    /// next pass.
    /// </summary>
    private bool Write(int pass, KeyValuePair<string, byte[]>[] saves, KeyValuePair<string, byte[]>[] all)
    {
        if (!writing.TryEnter(LongestWrite))
        {
            Log.Error("The save files could not be written within the time limit; the latest changes are not on disk");
            return false;
        }
        try
        {
            if (IsDeleted || pass < lastWritten) return !IsFailing; // a later pass was faster
            lastWritten = pass;
            saves = [.. saves.UnionBy(all.Where(save => !File.Exists(PathOf(save.Key))), static save => save.Key)
                .Where(save => newest.ContainsKey(save.Key))]; // others were deleted since the snapshot
            if (saves.Length > 0) IsFailing = !WriteAll(saves);
            return !IsFailing;
        }
        finally { writing.Exit(); }
    }

    /// <summary>Writes the checksums, then the journal, then the files. A file that fails does not stop the others.</summary>
    private bool WriteAll(KeyValuePair<string, byte[]>[] saves)
    {
        isHeld = false;
        var journal = saves.Length > 1 ? MessagePackSerializer.Serialize(saves.ToDictionary()) : null;
        if (!Try(Checksums, () => checksums.Announce(journal is null ? saves : [.. saves, new(Journal, journal)]))) return false;
        if (journal is not null && !WriteFile(Journal, journal)) return false;
        var isComplete = true;
        foreach (var (key, data) in saves)
        {
            if (WriteFile(key, data)) unwritten.TryRemove(new(key, data)); // unless it has changed meanwhile
            else isComplete = false;
        }
        return isComplete && (!File.Exists(PathOf(Journal)) || Try(Journal, () => File.Delete(PathOf(Journal))));
    }

    private bool WriteFile(string key, byte[] data) => Try(key, () =>
    {
        AtomicFile.Write(PathOf(key), data, PathOf(key + Aside), key == Journal ? null : PathOf(key + Before), isHeld ? ShortHold : null);
        checksums.Confirm(key, data);
    });

    /// <summary>Logs only the first of several failures.</summary>
    private bool Try(string key, Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!IsFailing) Log.Error($"DatabaseManager: Save for {key} failed", error);
            IsFailing = isHeld = true;
            return false;
        }
    }

    /// <summary>The keys of all files, also of those with only an older copy left.</summary>
    private HashSet<string> FindKeys()
    {
        if (!Directory.Exists(folder.Path)) return [];
        return [.. Directory.EnumerateFiles(folder.Path, "*" + Extension) // subfolders may contain backups
            .Select(static path => Path.GetFileNameWithoutExtension(path))
            .Where(static name => name is not (Journal or Checksums) && !name.Contains(Broken, StringComparison.Ordinal) && !name.EndsWith(Aside, StringComparison.Ordinal))
            .Select(static name => name.EndsWith(Before, StringComparison.Ordinal) ? name[..^Before.Length] : name)];
    }

    private void Load(string key)
    {
        if (newest.ContainsKey(key)) return; // from the journal
        if (ReadSave(key) is { } data)
        {
            newest[key] = data;
            if (!checksums.IsIntact(key, data) && ReadSave(key + Before) is { Length: > 0 } older && checksums.IsIntact(key, older))
            {
                Log.Warning($"{key}{Extension} differs from what the game wrote. To use a save that was edited or put back by hand, delete {Checksums}{Extension} before the start");
                SetAside(key);
            }
            else checksums.Confirm(key, data);
            return;
        }
        if (ReadSave(key + Before) is null)
            foreach (var path in new[] { PathOf(key), PathOf(key + Before) })
                if (File.Exists(path)) RequireAccess(path, isRead: true); // a cloud program that is offline opens its files, but cannot read them
        SetAside(key);
    }

    /// <summary>Restores the write pass that a killed game did not complete.</summary>
    private void ReadJournal()
    {
        if (ReadFile(PathOf(Journal)) is not { } bytes) return;
        try
        {
            if (!checksums.IsIntact(Journal, bytes)) throw new ArgumentException("Its checksum is wrong.");
            var saves = MessagePackSerializer.Deserialize<Dictionary<string, byte[]?>?>(bytes) ?? [];
            if (saves.Keys.Any(key => Path.GetDirectoryName(PathOf(key)) != folder.Path)) throw new ArgumentException("It leads to another folder.");
            foreach (var (key, data) in saves)
                if (data is not null) Put(key, data);
        }
        catch (Exception error) when (error is MessagePackSerializationException or ArgumentException)
        {
            Log.Error("The journal of an interrupted write pass is damaged and ignored", error);
        }
    }

    /// <summary>The content of a file; null when it is missing, or when the disk cannot read it any more.</summary>
    private static byte[]? ReadFile(string path)
    {
        try { return AtomicFile.ReadWhenFree(path); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            RequireAccess(path, isRead: false);
            Log.Error($"{path} cannot be read", failure);
            return null;
        }
    }

    /// <summary>Throws for a file that cannot be opened, or read.</summary>
    private static void RequireAccess(string path, bool isRead)
    {
        try
        {
            using var file = File.OpenRead(path);
            if (isRead) file.ReadByte();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { throw new SaveHeldException(path, error); }
    }

    /// <summary>The content of a save, without the byte-order mark that some editors add.</summary>
    private byte[]? ReadSave(string key) => ReadFile(PathOf(key)) is { } data ? data.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? data[3..] : data : null;

    private string PathOf(string key) => folder.PathOf(key + Extension);
}
