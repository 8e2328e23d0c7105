using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Saving;
using Newtonsoft.Json;

namespace Farshot.Game.Publisher;

/// <summary>
/// Writes analytics events to a local file in the data folder, one line of JSON each. Nothing is sent. A file that has grown
/// large is renamed to events-before.jsonl. Lines are written after the data that they report is
/// saved, so a killed game leaves no event that the next start does not know of.
/// </summary>
public sealed class EventLog(DataFolder folder, FrameTime time, PrivacyChoices privacy, DatabaseManager database) : IPublisher, ITick, IDisposable
{
    private const long MostBytes = 4_000_000;
    private const double SecondsBetweenWrites = 0.5;

    private readonly string path = folder.PathOf("events.jsonl");
    private readonly string pathBefore = folder.PathOf("events-before.jsonl");
    private readonly List<string> unwritten = [];
    private int due; // lines of earlier frames: whatever they tell of is pending to be saved
    private Task writing = Task.CompletedTask;
    private double nextWrite;
    private bool isClosed;
    private bool isInteractable;
    private bool isFailing;

    public Task Initialized => Task.CompletedTask;
    public int FsCooldown { get; private set; }

    public void TrackCustomEventWithContext(string eventName, IReadOnlyDictionary<string, object>? eventContextProperties = null,
        AnalyticsProvider? only = null) =>
        Write(eventName, eventContextProperties, ("for", only?.ToString()));

    public void OnGameStarted(string level, IReadOnlyDictionary<string, object> context) => Write("game_started", context, ("level", level));

    public void OnGameFinished(bool isWon, string level, IReadOnlyDictionary<string, object> context) =>
        Write("game_finished", context, ("level", level), ("won", isWon));

    public void OnItemTransaction(ItemTransaction transaction) => Write(
        "item_transaction",
        transaction.Context,
        ("itemName", transaction.Item),
        ("itemType", transaction.ItemType),
        ("nbUnits", transaction.Units),
        ("transactionType", transaction.IsGain ? "In" : "Out"),
        ("balance", transaction.Balance),
        ("level", transaction.Level),
        ("placement", transaction.Placement),
        ("subPlacement", transaction.SubPlacement.Length > 0 ? transaction.SubPlacement : null));

    public void Tick()
    {
        if (due > 0 && time.Unscaled >= nextWrite && writing.IsCompleted)
        {
            nextWrite = time.Unscaled + SecondsBetweenWrites;
            writing = WriteAfterSaving(due);
        }
        due = unwritten.Count;
    }

    public void Dispose()
    {
        isClosed = true;
        database.WritePending();
        Append(unwritten.Count);
    }

    private async Task WriteAfterSaving(int lines)
    {
        await database.FlushPendingAsync();
        Append(lines);
    }

    private void Write(string eventName, IReadOnlyDictionary<string, object>? properties, params ReadOnlySpan<(string Name, object? Value)> own)
    {
        if (!privacy.HasAnalyticsConsent) return;
        Dictionary<string, object> line =
            new() { ["time"] = time.UtcNow.ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture), ["event"] = eventName };
        foreach (var (name, value) in own)
        {
            if (value is not null) line[name] = value;
        }
        foreach (var (name, value) in properties ?? new Dictionary<string, object>()) line[name] = value;
        unwritten.Add(JsonConvert.SerializeObject(line));
        if (isClosed) Append(unwritten.Count);
    }

    private void Append(int lines)
    {
        var text = string.Concat(unwritten.Take(lines).Select(static line => line + "\n"));
        unwritten.RemoveRange(0, Math.Min(lines, unwritten.Count));
        due = 0;
        if (text.Length == 0) return;
        try
        {
            Directory.CreateDirectory(folder.Path);
            // a link in a shared save folder could lead to any file of the player
            if (new FileInfo(path) is { LinkTarget: not null } or { Exists: true, Length: > MostBytes }) File.Move(path, pathBefore, overwrite: true);
            File.AppendAllText(path, text);
            isFailing = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!isFailing) Log.Warning($"Events cannot be written to {path}: {error.Message}");
            isFailing = true;
        }
    }

    /// <summary>Reports the loading time at the first call; later calls do nothing.</summary>
    public void OnGameInteractable()
    {
        if (isInteractable) return;
        isInteractable = true;
        var (end, duration) = (time.UtcNow.ToUnixTimeMilliseconds(), (long)(time.Real * 1000));
        Write("loading_time", null, ("duration", duration), ("start", end - duration), ("end", end), ("session_id", $"{Guid.NewGuid()}"));
    }

    public void OverrideFsCooldown(int seconds) => FsCooldown = seconds;
}
