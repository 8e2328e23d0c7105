using Farshot.Engine;

namespace Farshot.Game.App.StartUp;

/// <summary>Profiling of the start: time and duration of each stage.</summary>
public sealed class LaunchTimeline(FrameTime time)
{
    private readonly List<Entry> entries = [];
    private readonly DateTimeOffset anchor = time.UtcNow.AddSeconds(-time.Real);

    /// <summary>Milliseconds since 1970. Monotonic, even if the system clock is changed.</summary>
    public long Now => anchor.AddSeconds(time.Real).ToUnixTimeMilliseconds();

    /// <summary>Start of the program.</summary>
    public long Begin => anchor.ToUnixTimeMilliseconds();

    public IReadOnlyList<Entry> All => entries;

    public void Mark(string label) => entries.Add(new(label, Now, Now));

    public void Section(string label, long startUnixMs) => entries.Add(new(label, startUnixMs, Now));

    /// <summary>Records only the first call for a label.</summary>
    public void MarkOnce(string label)
    {
        if (!entries.Exists(entry => entry.Label == label)) Mark(label);
    }

    public readonly record struct Entry(string Label, long StartUnixMs, long EndUnixMs)
    {
        public bool IsSection => StartUnixMs != EndUnixMs;
    }
}
