using System.Diagnostics;
using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Tests.Match;
using SkiaSharp;

namespace Farshot.Benchmarks;

/// <summary>Benchmark of duels in the whole game, as in a window but without the drawing.</summary>
internal static class WholeDuel
{
    private const int Duels = 5;

    public static void Run(Table table)
    {
        using LadderGame game = new();
        using SKNoDrawCanvas nowhere = new(1080, 1920);
        game.Play(() => Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true }));
        game.Game.Step(200); // after the loading screen, when all fighters stand still
        table.Measure("Quiet frame of a duel, the player has time", 2000, () => game.Game.Step());
        table.Measure("  with the lists of what is drawn of the interface", 2000, () =>
        {
            game.Game.Step();
            game.Game.Host.Canvas.Draw(nowhere);
        });
        MeasureRing(table);
        table.Note("Duels, faster than real time", $"{MeasureDuels():F0} times");
    }

    /// <summary>Four simultaneous duels, in the first round of a ring cup.</summary>
    private static void MeasureRing(Table table)
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
            game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            await game.Get<LoadingManager>().LoadMainMenuScene();
            await game.WaitForLobby();
            await game.Get<RingTourney>().Enter();
            await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true } && !game.Get<LoadingManager>().IsCovering);
        });
        game.Game.Step(200);
        table.Measure("  and three more duels go on beside it", 2000, () => game.Game.Step());
    }

    private static double MeasureDuels()
    {
        var (played, taken) = (0.0, 0.0);
        using LadderGame game = new();
        game.Play(async () =>
        {
            for (var duel = 0; duel < Duels; duel++)
            {
                await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
                var (start, cpu) = (game.Game.Loop.Time.Scaled, Process.GetCurrentProcess().TotalProcessorTime);
                await game.PlayMatch();
                if (duel > 0) // the first one includes the compilation of the game
                {
                    played += game.Game.Loop.Time.Scaled - start;
                    taken += (Process.GetCurrentProcess().TotalProcessorTime - cpu).TotalSeconds;
                }
                await game.Continue();
                await game.LeaveLobby();
            }
        });
        return played / taken;
    }
}
