using System.Diagnostics;
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Game;
using Farshot.Game.App.Loading;
using Farshot.Game.App.Quality;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Tests.Match;
using Raylib_cs;

namespace Farshot.Benchmarks;

/// <summary>Benchmark of the game in a real window, from its start to the first hit: frame times and memory.</summary>
internal static class InWindow
{
    private const int Width = 540;
    private const int Height = 960;
    private const int MostSeconds = 240;
    private const int Finger = 1; // the window's own mouse is 0

    /// <param name="isInRing">Runs three more duels beside the player's.</param>
    public static void Run(PictureChoice picture, bool isInRing = false)
    {
        using GameHost host = new(TimeProvider.System, new Quiet(), seed: 1);
        host.Install(GameScope.Install, static services => services.Add<ExperiencedPlayer>());
        using DesktopWindow window = new(host, "Benchmark", Width, Height);
        using WorldRenderer world = new(host);
        using CanvasOutput canvas = new(host, world);
        window.Layers.AddRange([world.Draw, canvas.Draw]);
        host.Loop.Enter(() => host.Services.Get<QualityManager>().Choose(picture));
        var (registry, loading) = (host.Services.Get<DataManager>(), host.Services.Get<LoadingManager>());
        host.Loop.Enter(() => host.Services.Get<AppLoader>().Run().Forget());

        if (isInRing) host.Loop.Enter(() => EnterRing(host).Forget());

        Dictionary<string, List<double>> frames = [];
        Dictionary<string, TimeSpan> work = []; // CPU time of all cores, which hardly depends on other processes
        Dictionary<string, string> cameras = [];
        Dictionary<string, float> scales = []; // of the picture, by dynamic resolution
        var clock = Stopwatch.StartNew();
        var (pressed, shot, end) = (0.0, false, double.MaxValue);
        while (clock.Elapsed.TotalSeconds < Math.Min(MostSeconds, end))
        {
            Raylib.SetTargetFPS(0); // without a limit
            var (start, before) = (clock.Elapsed.TotalMilliseconds, Environment.CpuUsage.TotalTime);
            window.Step();
            var (taken, used) = (clock.Elapsed.TotalMilliseconds - start, Environment.CpuUsage.TotalTime - before);
            var player = registry.GetData<Player>("Player")?.PlayerController;
            var isSearching = host.World.GetAll<MatchmakingScreen>().Count > 0;
            var phase = loading.IsCovering ? "loading screen" : isSearching ? host.Cameras.Covers.IsHeld ? "search" : "search and the world" : shot
                ? "first flight and hit" : player is not { IsCanControl: true } ? "before the turn"
                : host.World.GetAll<BackgroundDuel>().Count > 0 ? "aiming, in the ring" : "aiming";
            if (!frames.TryGetValue(phase, out var list)) frames.Add(phase, list = []);
            list.Add(taken);
            work[phase] = work.GetValueOrDefault(phase) + used;
            scales[phase] = scales.GetValueOrDefault(phase) + host.Stage.Resolution.Scale;
            cameras[phase] = string.Join(" ",
                host.Cameras.Drawing.Select(static camera => camera.Target is { } target ? $"{target.Width}x{target.Height}" : "screen"));
            if (player is not { IsCanControl: true } && !shot || isInRing && host.World.GetAll<BackgroundDuel>().Count == 0) continue;
            var now = clock.Elapsed.TotalSeconds;
            if (pressed == 0)
            {
                pressed = now;
                registry.GetData<Enemy>("Enemy")!.EnemyController!.SetDifficulty(0, 0);
            }
            else if (!shot && now - pressed > 2)
            {
                if (!player!.IsReadyToShoot) host.Pointers.Press(Finger, new Vector2(Width / 2f, Height * 0.68f));
                else if (now - pressed > 4)
                {
                    host.Pointers.Release(Finger, new Vector2(Width / 2f, Height * 0.68f));
                    (shot, end) = (true, now + 3);
                }
            }
        }
        foreach (var (phase, all) in frames)
        {
            var sorted = all.Order().ToList();
            var longest = string.Join(", ", sorted.TakeLast(4).Reverse().Select(static ms => $"{ms:F0}"));
            Console.WriteLine($"{phase,-26} {sorted.Count,5} frames: {work[phase].TotalMilliseconds / sorted.Count,6:F1} ms of work, "
                + $"median {sorted[sorted.Count / 2],6:F1} ms, 99% {sorted[sorted.Count * 99 / 100],6:F1} ms, longest {longest} ms; "
                + $"{cameras[phase]}, {scales[phase] / sorted.Count:P0} of its height");
        }
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"Memory: {process.WorkingSet64 / 1e6:F0} MB, at most {process.PeakWorkingSet64 / 1e6:F0} MB");
    }

    private static async Task EnterRing(GameHost host)
    {
        var (loading, scheduler) = (host.Services.Get<LoadingManager>(), host.Services.Get<SchedulerSystem>());
        await Wait.Until(() => host.Services.Get<DataManager>().GetData<Enemy>("Enemy")?.EnemyController?.Target is not null && !loading.IsLoading);
        host.Services.Get<TutorialManager>().CompleteAll(); // a tutorial would wait for the player in the lobby
        host.Services.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        await loading.LoadMainMenuScene();
        await Wait.Until(() => scheduler.IsInIdle(true) && !scheduler.HasScheduled(LobbyTab.LobbyTabShow));
        await host.Services.Get<RingTourney>().Enter();
    }

    private sealed class Quiet : ILogSink
    {
        public void Write(LogLevel level, string text, Exception? error)
        {
            if (level is LogLevel.Error) Console.WriteLine($"{text} {error?.Message}");
        }
    }
}
