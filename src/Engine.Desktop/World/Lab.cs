namespace Farshot.Engine.Desktop.World;
public static class Lab
{
    public static string Off = "";
    public static bool Has(string what) => Off == what;
    public static void Compare(Action frame)
    {
        string[] all = (Environment.GetEnvironmentVariable("LAB") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (all.Length == 0) return;
        if (all[0] == "all") all = ["world","shadow","figure","thing","copies","foliage","meadow","water","outline","sky","effects","finish","edges","canvas","studio","scenery"];
        var work = new double[all.Length + 1]; var wall = new double[all.Length + 1];
        const int Rounds = 4, Frames = 18;
        for (var i = 0; i < 20; i++) frame();
        for (var round = 0; round < Rounds; round++)
        for (var i = 0; i <= all.Length; i++)
        {
            Off = i == 0 ? "" : all[i - 1];
            frame(); frame();
            var (b, s) = (Environment.CpuUsage.TotalTime, System.Diagnostics.Stopwatch.GetTimestamp());
            for (var f = 0; f < Frames; f++) frame();
            work[i] += (Environment.CpuUsage.TotalTime - b).TotalMilliseconds / Frames / Rounds;
            wall[i] += System.Diagnostics.Stopwatch.GetElapsedTime(s).TotalMilliseconds / Frames / Rounds;
        }
        Off = "";
        Console.WriteLine();
        Console.WriteLine($"LAB everything {work[0]:F1} ms, wall {wall[0]:F1}");
        for (var i = 1; i <= all.Length; i++) Console.WriteLine($"LAB {all[i-1],-10} costs {work[0]-work[i]:F1} ms, wall {wall[0]-wall[i]:F1}");
    }
}
