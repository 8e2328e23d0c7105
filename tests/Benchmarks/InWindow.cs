/*
 * Installs the whole game in a host, opens a window without a frame limit and steps it by hand,
 * measuring wall time and CPU time around each step. Every frame is booked under a phase named
 * after what is going on, and each phase prints its own line at the end. Once the player is on
 * turn, FirstShot presses and later releases a pointer, and its time of release decides when the
 * loop stops. With the ring, EnterRing runs as a task beside the loop and moves on as frames are
 * stepped, and the shot is held back until the background duels exist.
 */
using System.Diagnostics;
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Game;
using Farshot.Game.App.Loading;
using Farshot.Game.App.Quality;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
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

namespace Farshot.Benchmarks;

/// <summary>Benchmark of the game in a real window, from its start to the first hit: frame times and memory.</summary>
internal static class InWindow
{
    private const int Width = 540;
    private const int Height = 960;
    /// <summary>
    /// Ends the run even if no shot is ever made.
    /// </summary>
    private const int MostSeconds = 240;
    private const double SecondsAfterShot = 3;
    private const int Finger = 1; // the window's own mouse is 0

    /// <param name="isInRing">Runs three more duels beside the player's.</param>
    public static void Run(PictureChoice picture, bool isInRing = false)
    {
        using GameHost host = new(TimeProvider.System, new Quiet(), seed: 1);
        host.Install(GameScope.Install, static services => services.Add<ExperiencedPlayer>());
        using DesktopWindow window = new(host, "Benchmark", Width, Height) { HasFrameLimit = false };
        using WorldRenderer world = new(host);
        using CanvasOutput canvas = new(host, world);
        window.Layers.AddRange([world.Draw, canvas.Draw]);
        // The quality is chosen before the loader starts, so loading already runs with it.
        host.Loop.Enter(() => host.Services.Get<QualityManager>().Choose(picture));
        var registry = host.Services.Get<DataManager>();
        host.Loop.Enter(() => host.Services.Get<AppLoader>().Run().Forget());

        if (isInRing) host.Loop.Enter(() => EnterRing(host).Forget());

        Dictionary<string, Phase> phases = [];
        FirstShot shot = new(host);
        var clock = Stopwatch.StartNew();
        // The time of the shot is infinite at first, so the limit is 240 seconds; a shot at second
        // 60 brings it down to 63.
        while (clock.Elapsed.TotalSeconds < Math.Min(MostSeconds, shot.Time + SecondsAfterShot))
        {
            // Process-wide CPU time is read before and after the step, so work on other threads
            // during the frame is included.
            var (start, before) = (clock.Elapsed.TotalMilliseconds, Environment.CpuUsage.TotalTime);
            window.Step();
            var (taken, used) = (clock.Elapsed.TotalMilliseconds - start, Environment.CpuUsage.TotalTime - before);
            var player = registry.GetData<Player>("Player")?.PlayerController;
            // The name is taken after the step, so a frame counts for the state in which it ended.
            var name = NameOfPhase(host, shot.IsDone, player is { IsCanControl: true });
            if (!phases.TryGetValue(name, out var phase)) phases.Add(name, phase = new());
            phase.Add(host, taken, used);
            // In the ring the shot must wait for the duels beside it; otherwise it would be spent
            // on the ordinary duel that comes first.
            if (player is not { IsCanControl: true } || isInRing && host.World.GetAll<BackgroundDuel>().Count == 0) continue;
            shot.Continue(player, clock.Elapsed.TotalSeconds);
        }
        foreach (var (name, phase) in phases) phase.Print(name);
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"Memory: {process.WorkingSet64 / 1e6:F0} MB, at most {process.PeakWorkingSet64 / 1e6:F0} MB");
    }

    /// <summary>
    /// The order of the checks decides, as several can hold at once: a covering loading screen wins
    /// over everything, and after the shot each remaining frame belongs to the flight, whoever is
    /// on turn.
    /// </summary>
    private static string NameOfPhase(GameHost host, bool hasShot, bool isOnTurn)
    {
        if (host.Services.Get<LoadingManager>().IsCovering) return "loading screen";
        if (host.World.GetAll<MatchmakingScreen>().Count > 0) return host.Cameras.Covers.IsHeld ? "search" : "search and the world";
        if (hasShot) return "first flight and hit";
        if (!isOnTurn) return "before the turn";
        return host.World.GetAll<BackgroundDuel>().Count > 0 ? "aiming, in the ring" : "aiming";
    }

    private static async Task EnterRing(GameHost host)
    {
        var (loading, scheduler) = (host.Services.Get<LoadingManager>(), host.Services.Get<SchedulerSystem>());
        // The first duel has to stand complete, with loading over, before the main menu is loaded
        // in its place.
        await Wait.Until(() => host.Services.Get<DataManager>().GetData<Enemy>("Enemy")?.EnemyController?.Target is not null && !loading.IsLoading);
        host.Services.Get<TutorialManager>().CompleteAll(); // a tutorial would wait for the player in the lobby
        host.Services.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        await loading.LoadMainMenuScene();
        // An idle scheduler is not enough: the lobby's own entry may still be waiting in it, and
        // the ring is entered after that.
        await Wait.Until(() => scheduler.IsInIdle(true) && !scheduler.HasScheduled(LobbyTab.LobbyTabShow));
        await host.Services.Get<RingTourney>().Enter();
    }

    private sealed class Quiet : ILogSink
    {
        /// <summary>
        /// Lower levels are dropped, which keeps the printed table readable.
        /// </summary>
        public void Write(LogLevel level, string text, Exception? error)
        {
            if (level is LogLevel.Error) Console.WriteLine($"{text} {error?.Message}");
        }
    }

    /// <summary>Aims and shoots once, with some seconds for each step.</summary>
    private sealed class FirstShot(GameHost host)
    {
        /// <summary>
        /// The middle of the width and 68% of the height, that is (270, 652.8) in this window.
        /// </summary>
        private static readonly Vector2 Place = new(Width / 2f, Height * 0.68f);

        /// <summary>
        /// Seconds on the caller's clock at the first call; null until then.
        /// </summary>
        private double? start;

        /// <summary>Infinite before the shot.</summary>
        public double Time { get; private set; } = double.PositiveInfinity;

        public bool IsDone => double.IsFinite(Time);

        /// <summary>
        /// Called on every frame of the player's turn, it moves on by elapsed time. If the first
        /// call comes at second 10, nothing happens until 12, then the pointer is pressed on each
        /// frame until the player is ready to shoot, and it is released after 14. If he is not
        /// ready by then, the pressing goes on and the release comes later. After the release,
        /// calls do nothing.
        /// </summary>
        public void Continue(PlayerController player, double now)
        {
            if (start is not { } begun)
            {
                start = now;
                // The first call also sets the opponent's difficulty, before any pointer is
                // pressed.
                host.Services.Get<DataManager>().GetData<Enemy>("Enemy")!.EnemyController!.SetDifficulty(0, 0);
            }
            else if (IsDone || now - begun <= 2) return;
            else if (!player.IsReadyToShoot) host.Pointers.Press(Finger, Place);
            else if (now - begun > 4)
            {
                host.Pointers.Release(Finger, Place);
                Time = now;
            }
        }
    }

    /// <summary>Measurements of all frames with the same content.</summary>
    private sealed class Phase
    {
        /// <summary>
        /// In the order of the frames; Print sorts a copy.
        /// </summary>
        private readonly List<double> frames = []; // milliseconds
        private TimeSpan work; // CPU time of all cores, which hardly depends on other processes
        private float scales; // sum of the scales by dynamic resolution
        private string cameras = "";

        public void Add(GameHost host, double milliseconds, TimeSpan used)
        {
            frames.Add(milliseconds);
            work += used;
            scales += host.Stage.Resolution.Scale;
            // Overwritten on each frame, so the printed sizes are those of the phase's last frame.
            // A camera without a target of its own is listed as the screen.
            cameras = string.Join(" ",
                host.Cameras.Drawing.Select(static camera => camera.Target is { } target ? $"{target.Width}x{target.Height}" : "screen"));
        }

        /// <summary>
        /// Needs at least one frame, which Run ensures by adding one right after it creates a
        /// phase. Of 200 sorted frames the median is number 100 and the 99% value number 198, both
        /// counted from zero; the four longest follow, the worst first.
        /// </summary>
        public void Print(string name)
        {
            var sorted = frames.Order().ToList();
            var longest = string.Join(", ", sorted.TakeLast(4).Reverse().Select(static ms => $"{ms:F0}"));
            Console.WriteLine($"{name,-26} {sorted.Count,5} frames: {work.TotalMilliseconds / sorted.Count,6:F1} ms of work, "
                + $"median {sorted[sorted.Count / 2],6:F1} ms, 99% {sorted[sorted.Count * 99 / 100],6:F1} ms, longest {longest} ms; "
                + $"{cameras}, {scales / sorted.Count:P0} of its height");
        }
    }
}
