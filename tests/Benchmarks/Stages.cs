using System.Diagnostics;
using System.Runtime;
using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Tests.Match;

namespace Farshot.Benchmarks;

/// <summary>
/// Benchmark of the longest frames of a real window in real time: the lobby, a search, a duel, its result, and the next search. Only a
/// published, precompiled build gives the players' figures. On a busy machine the main thread's CPU time tells which frames are long.
/// </summary>
internal sealed class Stages : IDisposable
{
    private const int Width = 540;
    private const int Height = 960;
    private const int LongestShown = 3;
    private const double SecondsOfHit = 2;
    private const double SecondsOnScreen = 3;
    private const int MostSeconds = 240;

    private readonly LadderGame game = new();
    private readonly DesktopWindow window;
    private readonly WorldRenderer world;
    private readonly CanvasOutput canvas;
    private readonly Dictionary<string, List<Frame>> stages = [];
    private double drawingWorld, drawingCanvas; // milliseconds of this frame
    private bool isFlying;
    private double hitAt = double.MinValue;
    private int searches;

    private Stages()
    {
        var host = game.Game.Host;
        game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        window = new(host, "Benchmark", Width, Height) { HasFrameLimit = false };
        world = new(host);
        canvas = new(host, world);
        window.Layers.Add((width, height) => drawingWorld = Measure(() => world.Draw(width, height)));
        window.Layers.Add((width, height) => drawingCanvas = Measure(() => canvas.Draw(width, height)));
        host.Loop.Tasks.WorksInline = host.Canvas.Painter.WorksInline = false;
        game.Get<EventsManager>().Subscribe<CharacterShotEvent>(_ => isFlying = true);
        game.Get<EventsManager>().Subscribe<DamageMadeEvent>(_ => (isFlying, hitAt) = (false, host.Time.Real));
    }

    public static void Run()
    {
        using Stages stages = new();
        stages.Play();
        stages.Print();
    }

    public void Dispose()
    {
        canvas.Dispose();
        world.Dispose();
        window.Dispose();
        game.Dispose();
    }

    private string Stage
    {
        get
        {
            if (game.Get<LoadingManager>().IsCovering) return "loading";
            if (game.Game.World.GetAll<MatchmakingScreen>().Count > 0) return searches > 1 ? "next search" : "first search";
            if (game.Result is not null) return "result";
            if (game.Get<DataManager>().GetData<Game.Combat.Characters.Player>("Player") is null) return searches > 0 ? "lobby again" : "lobby";
            return game.Game.Host.Time.Real - hitAt < SecondsOfHit ? "hit" : isFlying ? "flight" : "aiming";
        }
    }

    private async Task Journey()
    {
        await game.WaitForLobby();
        await Wait.Seconds(SecondsOnScreen);
        searches++;
        await game.LeaveLobby();
        await game.PlayMatch(hitChance: 0);
        await Wait.Seconds(SecondsOnScreen);
        await game.Continue();
        await game.WaitForLobby();
        await Wait.Seconds(SecondsOnScreen);
        searches++;
        await game.LeaveLobby();
        await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
        await Wait.Seconds(SecondsOnScreen);
    }

    private void Play()
    {
        Task? journey = null;
        game.Game.Loop.Tasks.Post(_ => journey = Journey(), null);
        var clock = Stopwatch.StartNew();
        var last = 0.0;
        var shown = Stage; // what the player looks at while the next frame is made
        while (journey is not { IsCompleted: true })
        {
            if (clock.Elapsed.TotalSeconds > MostSeconds) throw new TimeoutException($"The duel was not over after {MostSeconds} seconds.");
            var start = clock.Elapsed;
            var work = ThreadClock.Milliseconds;
            var compiling = JitInfo.GetCompilationTime(currentThread: true);
            var methods = JitInfo.GetCompiledMethodCount();
            var collecting = GC.GetTotalPauseDuration();
            game.Game.Delta = start.TotalSeconds - last;
            last = start.TotalSeconds;
            game.Game.Step();
            var stage = shown;
            shown = Stage;
            if (!stages.TryGetValue(stage, out var frames)) stages.Add(stage, frames = []);
            frames.Add(new((clock.Elapsed - start).TotalMilliseconds, ThreadClock.Milliseconds - work, drawingWorld, drawingCanvas,
                (JitInfo.GetCompilationTime(currentThread: true) - compiling).TotalMilliseconds, JitInfo.GetCompiledMethodCount() - methods,
                (GC.GetTotalPauseDuration() - collecting).TotalMilliseconds, start.TotalSeconds));
        }
        if (journey.IsFaulted) throw journey.Exception!;
    }

    private void Print()
    {
        Console.WriteLine("| stage        | frames | median ms | longest ms: total (main thread's work; world, interface; compiling, collecting) | above 100 ms | compiled | most work of the main thread |");
        Console.WriteLine("|--------------|--------|-----------|------------------------------------------------------------------------------|--------------|----------|------------------------------|");
        foreach (var (stage, frames) in stages)
        {
            var longest = frames.OrderByDescending(static frame => frame.Length).ToList();
            var busiest = string.Join(" · ", frames.OrderByDescending(static frame => frame.Work).Take(LongestShown));
            Console.WriteLine($"| {stage,-12} | {frames.Count,6} | {longest[frames.Count / 2].Length,9:F0} | {string.Join(" · ", longest.Take(LongestShown)),-76} | "
                + $"{longest.Count(static frame => frame.Length > 100),12} | {frames.Sum(static frame => frame.Methods),8} | {busiest} |");
        }
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"Memory: {process.WorkingSet64 / 1e6:F0} MB, at most {process.PeakWorkingSet64 / 1e6:F0} MB; {JitInfo.GetCompiledMethodCount()} methods compiled");
        foreach (var error in game.Game.Errors) Console.WriteLine(error);
    }

    private static double Measure(Action action)
    {
        var start = ThreadClock.Milliseconds;
        action();
        return ThreadClock.Milliseconds - start;
    }

    private readonly record struct Frame(double Length, double Work, double World, double Canvas, double Compiling, long Methods, double Collecting, double At)
    {
        public override string ToString() => $"{Length:F0} ({Work:F0}; {World:F0}, {Canvas:F0}; {Compiling:F0}, {Collecting:F0}) at {At:F1}";
    }
}
