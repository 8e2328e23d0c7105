using System.Diagnostics;

namespace Farshot.Benchmarks;

/// <summary>Table of benchmark results, one row per measurement.</summary>
internal sealed class Table
{
    private readonly List<string> rows = [];
    private readonly List<string> notes = [];

    /// <summary>Measures an action over many runs; the first tenth is a warm-up.</summary>
    public void Measure(string what, int times, Action action)
    {
        for (var i = 0; i < times / 10; i++) action();
        var taken = new double[times];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < times; i++)
        {
            var start = Stopwatch.GetTimestamp();
            action();
            taken[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / times;
        Array.Sort(taken);
        rows.Add($"| {what,-58} | {taken[times / 2],9:F3} | {taken[times * 99 / 100],9:F3} | {bytes,9} |");
    }

    public void Note(string what, string result) => notes.Add($"{what}: {result}");

    public void Print()
    {
        Console.WriteLine($"| {"",-58} | median ms | 99% in ms | bytes     |");
        Console.WriteLine($"|{new string('-', 60)}|-----------|-----------|-----------|");
        rows.ForEach(Console.WriteLine);
        notes.ForEach(Console.WriteLine);
    }
}
