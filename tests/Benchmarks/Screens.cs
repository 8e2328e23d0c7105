using System.Diagnostics;
using System.Runtime;
using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Game.App.Loading;
using Farshot.Game.App.Quality;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Persons;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Benchmarks;

/// <summary>
/// Benchmark of opening screens, for a player with much progress: the main thread's time in the first second, and the longest frames.
/// Files are read and decoded on other threads, as in a window. Only a published, precompiled build gives realistic numbers for the
/// first opening.
/// </summary>
internal sealed class Screens : IDisposable
{
    private const int Frames = 90;
    private const int Second = 60;
    private const int MeasuredFrames = 60; // of an open screen

    private readonly MenuGame menu = new(wins: 64);
    private readonly ScreenTour tour;
    private readonly SKNoDrawCanvas nowhere = new(1080, 1920);
    private readonly DesktopWindow? window;
    private readonly WorldRenderer? world;
    private readonly CanvasOutput? output;

    /// <param name="isInWindow">Includes the drawing, and measures the CPU time of all cores for a frame of the open screen.</param>
    private Screens(bool isInWindow)
    {
        tour = new(menu);
        if (!isInWindow) return;
        window = new(menu.Game.Host, "Benchmark");
        world = new(menu.Game.Host);
        output = new(menu.Game.Host, world);
        window.Layers.AddRange([world.Draw, output.Draw]);
    }

    /// <param name="which">Only screens whose name begins like this.</param>
    /// <param name="pictures">A folder for a picture of each; null for none.</param>
    public static void Run(string which = "", bool isInWindow = false, string? pictures = null)
    {
        using Screens screens = new(isInWindow);
        screens.Measure(which, pictures);
    }

    public void Dispose()
    {
        output?.Dispose();
        world?.Dispose();
        window?.Dispose();
        nowhere.Dispose();
        menu.Dispose();
    }

    /// <summary>CPU time of all cores for a frame of each screen at rest, and of the world and the interface alone.</summary>
    public static void RunAtRest(string which, string? pictures)
    {
        using Screens screens = new(isInWindow: true);
        var menu = screens.menu;
        var window = screens.window!;
        var world = screens.world!;
        var output = screens.output!;
        screens.Prepare();
        Console.WriteLine("| screen                 | whole frame | world    | interface | neither  |");
        Console.WriteLine("|------------------------|-------------|----------|-----------|----------|");
        foreach (var (name, prepare, open) in screens.tour.All)
        {
            if (!name.StartsWith(which, StringComparison.Ordinal)) continue;
            menu.Do(prepare);
            screens.Rest(Second / 4);
            menu.Do(open);
            screens.Rest(2 * Second);
            Console.Write($"| {name,-22} |");
            foreach (var layers in (Action<int, int>[][])[[world.Draw, output.Draw], [world.Draw], [output.Draw], []])
            {
                window.Layers.Clear();
                window.Layers.AddRange(layers);
                Console.Write($" {screens.MeasureOpen(),6:F1} ms |");
            }
            window.Layers.Clear();
            window.Layers.AddRange([world.Draw, output.Draw]);
            Console.WriteLine();
            if (pictures is not null)
            {
                screens.Frame();
                window.SavePicture(Path.Combine(pictures, $"{name.Replace(": ", "-")}.png"));
            }
            screens.tour.Close(() => screens.Rest(Second / 2));
        }
        foreach (var error in menu.Game.Errors.Distinct()) Console.WriteLine(error);
    }

    private void Prepare()
    {
        menu.Game.Delta = 1 / 60.0;
        menu.Game.Loop.Tasks.WorksInline = menu.Game.Host.Canvas.Painter.WorksInline = false;
        menu.Game.Play(People.ReadPortraits); // as at the start of the game
        menu.Do(() =>
        {
            using var anything = Get<IllegalItemSafeguard>().Suppress();
            foreach (var id in Get<ItemsTable>().Equipment.Keys) Get<InventoryManager>().AddItem(id, 3, TransactionPayload.Default);
            foreach (var currency in new[] { Constants.Currencies.Money, Constants.Currencies.Gems })
                Get<InventoryManager>().AddItem(currency, 9_480, TransactionPayload.Default);
        });
        if (window is not null)
        {
            menu.Do(() => Get<QualityManager>().Choose(PictureChoice.Automatic)); // the renderer is known only now: the lobby is built again for it
            menu.Game.Play(() => Get<LoadingManager>().LoadMainMenuScene());
        }
        Rest(Frames);
    }

    private void Measure(string which, string? pictures)
    {
        Prepare();
        Console.WriteLine($"| screen                 | first: work | compiling | longest frames | kB     | again: work | longest frames | kB     |{(window is null ? "" : " open, all cores |")}");
        Console.WriteLine($"|------------------------|-------------|-----------|----------------|--------|-------------|----------------|--------|{(window is null ? "" : "-----------------|")}");
        foreach (var (name, prepare, open) in tour.All)
        {
            if (!name.StartsWith(which, StringComparison.Ordinal)) continue;
            Console.Write($"| {name,-22} |");
            for (var time = 0; time < 2; time++)
            {
                menu.Do(prepare);
                Rest(Second);
                var cost = Open(open);
                var (compiling, longest) = (time == 0 ? $" {cost.Compiling,6:F0} ms |" : "", string.Join(", ", cost.Longest.Select(static ms => $"{ms:F0}")));
                Console.Write($" {cost.Work,8:F0} ms |{compiling} {longest,11} ms | {cost.Bytes / 1024,6} |");
                if (time == 1 && window is not null) Console.Write($" {MeasureOpen(),9:F1} ms/fr. |");
                if (time == 1 && pictures is not null) window?.SavePicture(Path.Combine(pictures, $"{name.Replace(": ", "-")}.png"));
                tour.Close(() => Rest(Second / 2));
            }
            Console.WriteLine();
        }
        foreach (var error in menu.Game.Errors.Distinct()) Console.WriteLine(error);
    }

    private (double Work, double Compiling, double[] Longest, long Bytes) Open(Action open)
    {
        var frames = new double[Frames];
        var compiled = JitInfo.GetCompilationTime(currentThread: true);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var (start, wall) = (ThreadClock.Milliseconds, Stopwatch.GetTimestamp());
            if (i == 0) menu.Do(open);
            Frame();
            frames[i] = ThreadClock.Milliseconds - start;
            Pace(wall);
        }
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        var compiling = (JitInfo.GetCompilationTime(currentThread: true) - compiled).TotalMilliseconds;
        return (frames.Take(Second).Sum(), compiling, [.. frames.OrderDescending().Take(3)], bytes);
    }

    /// <summary>CPU time of all cores for a frame of the open screen, in milliseconds.</summary>
    private double MeasureOpen()
    {
        var before = Environment.CpuUsage.TotalTime;
        for (var i = 0; i < MeasuredFrames; i++) Frame();
        return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / MeasuredFrames;
    }

    private void Rest(int frames)
    {
        menu.Game.Loop.Tasks.WorksInline = true; // this time is not measured
        for (; frames > 0; frames--) Frame();
        menu.Game.Loop.Tasks.WorksInline = false;
    }

    private void Frame()
    {
        menu.Game.Step();
        if (window is null) menu.Game.Host.Canvas.Draw(nowhere);
    }

    /// <summary>Gives the worker threads as much time as in a window.</summary>
    private void Pace(long start)
    {
        var left = menu.Game.Delta - Stopwatch.GetElapsedTime(start).TotalSeconds;
#pragma warning disable RS0030 // outside a frame
        if (left > 0) Thread.Sleep(TimeSpan.FromSeconds(left));
#pragma warning restore RS0030
    }

    private T Get<T>() where T : class => menu.Get<T>();
}
