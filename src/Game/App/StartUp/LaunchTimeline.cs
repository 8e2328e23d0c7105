using Farshot.Engine;

namespace Farshot.Game.App.StartUp;

/// <summary>When each stage of the start was reached and how long it took, for whoever wants to make it faster.</summary>
public sealed class LaunchTimeline(FrameTime time)
{
    private readonly List<Entry> entries = [];
    private readonly DateTimeOffset anchor = time.UtcNow.AddSeconds(-time.Real);

    /// <summary>Milliseconds since 1970. They grow evenly, even when somebody sets the clock.</summary>
    public long Now => anchor.AddSeconds(time.Real).ToUnixTimeMilliseconds();

    /// <summary>When the program began.</summary>
    public long Begin => anchor.ToUnixTimeMilliseconds();

    public IReadOnlyList<Entry> All => entries;

    public void Mark(string label) => entries.Add(new(label, Now, Now));

    public void Section(string label, long startUnixMs) => entries.Add(new(label, startUnixMs, Now));

    /// <summary>Marks only the first time.</summary>
    public void MarkOnce(string label)
    {
        if (!entries.Exists(entry => entry.Label == label)) Mark(label);
    }

    public readonly record struct Entry(string Label, long StartUnixMs, long EndUnixMs)
    {
        public bool IsSection => StartUnixMs != EndUnixMs;
    }
}
