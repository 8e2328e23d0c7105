using System.Diagnostics;
using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;
using Farshot.Game.App.Quality;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Leagues.Screens;
using Farshot.Game.Features.Rating;
using Farshot.Game.Menu.Navigation;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Screens;
using SkiaSharp;

namespace Farshot.Benchmarks;

/// <summary>
/// Memory test of a long session in a small window: duels, and the pages of the menu between them. Prints the memory after each
/// round.
/// </summary>
internal static class Session
{
    private const int Width = 540;
    private const int Height = 960;
    private const int SecondsOnPage = 3;
    private const int SecondsToForget = 6; // unused content is cached for some seconds
    private const int MostFrames = 10_000; // of a round

    private static readonly GameState[] Pages = [GameState.Armory, GameState.Store, GameState.DailyTasks, GameState.Ranked];

    public static void Run(int rounds, PictureChoice picture)
    {
        using LadderGame game = new();
        // its question would be shown occasionally
        game.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false });
        var host = game.Game.Host;
        using DesktopWindow window = new(host, "Benchmark", Width, Height);
        using WorldRenderer world = new(host);
        using CanvasOutput canvas = new(host, world);
        window.Layers.AddRange([world.Draw, canvas.Draw]);
        host.Loop.Enter(() => game.Get<QualityManager>().Choose(picture));

        Console.WriteLine("| round | memory | private | most   | own, collected | meshes | studio textures | interface | assets | seconds |");
        Console.WriteLine("|-------|--------|---------|--------|----------------|--------|-----------------|-----------|--------|---------|");
        for (var round = 1; round <= rounds; round++)
        {
            var watch = Stopwatch.StartNew();
            game.Play(() => PlayRound(game), MostFrames);
            using var process = Process.GetCurrentProcess();
            var (memory, most) = (process.WorkingSet64, process.PeakWorkingSet64);
            var mapped = MappedBytes();
            if (OperatingSystem.IsLinux()) File.WriteAllText("/proc/self/clear_refs", "5"); // resets the peak for each round
            var own = GC.GetTotalMemory(forceFullCollection: true);
            Console.WriteLine($"| {round,5} | {memory / 1e6,3:F0} MB | {(memory - mapped) / 1e6,4:F0} MB | {most / 1e6,3:F0} MB | {own / 1e6,11:F1} MB | {world.MeshCount,6} | {world.StudioCount,15} | "
                + $"{SKGraphics.GetResourceCacheTotalBytesUsed() / 1e6,6:F0} MB | {host.Assets.Count,6} | {watch.Elapsed.TotalSeconds,7:F0} |");
        }
        foreach (var error in game.Game.Errors.GroupBy(static error => error)) Console.WriteLine($"{error.Count()} times: {error.Key}");
    }

    /// <summary>Resident pages of mapped files, mostly code of libraries, which the system can drop and read again; 0 where it does not tell.</summary>
    private static long MappedBytes() =>
        OperatingSystem.IsLinux() && File.ReadLines("/proc/self/status").FirstOrDefault(static line => line.StartsWith("RssFile:", StringComparison.Ordinal)) is { } line
            ? 1024 * long.Parse(line.Split((char[])[' ', '\t'], StringSplitOptions.RemoveEmptyEntries)[1], CultureInfo.InvariantCulture)
            : 0;

    private static async Task PlayRound(LadderGame game)
    {
        await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null);
        game.Enemy!.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(1);
        await game.PlayMatch(hitChance: 0);
        await game.Continue();
        game.Game.Delta = 0.1; // no aiming here, so long frames are sufficient
        await game.WaitForLobby();
        var (screens, bar) = (game.Get<UiManager>(), game.Get<UIService>().TryGetScreen<NavigationBarView>()!);
        foreach (var (_, tab) in Pages.Select(page => bar.StateElements.First(tab => tab.State == page)))
        {
            await game.Tap(tab.Object);
            await Wait.Seconds(SecondsOnPage);
        }
        await game.Tap(bar.StateElements.First(static tab => tab.State is GameState.MainMenu).Element.Object);
        await game.WaitForLobby();
        screens.ShowUiElement<LeagueScreen>(UILayer.MiddlePopup);
        await Wait.Seconds(SecondsOnPage);
        await game.Tap(screens.GetUiElement<LeagueScreen>()!.View.CloseButton);
        await Wait.Seconds(SecondsToForget);
        await game.LeaveLobby();
        game.Game.Delta = 0.04;
    }
}
