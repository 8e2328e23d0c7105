using Farshot.Game.Config.Remote;
using Farshot.Game.Features.Rating;
using Farshot.Game.Menu;
using Farshot.Game.Tests.Match;

namespace Farshot.Benchmarks;

/// <summary>Fights duels by the hundred, from the lobby to the record, and tells of everything that went wrong.</summary>
internal static class Soak
{
    private const int MostFrames = 20 * 60 * 25; // twenty minutes: whoever fights longer hangs
    private const int DuelsOfOnePlayer = 25;

    public static void Run(int duels)
    {
        Console.WriteLine("| player   | duels | won  | counted | minutes each | longest | errors |");
        Console.WriteLine("|----------|-------|------|---------|--------------|---------|--------|");
        foreach (var (name, tremble) in new[] { ("weak", 6f), ("middling", 3.5f), ("strong", 1.5f) }) Fight(name, tremble, duels / 3);
    }

    private static void Fight(string name, float tremble, int duels)
    {
        List<double> minutes = [];
        List<string> errors = [];
        var (won, counted) = (0, 0);
        for (var seed = 1; minutes.Count < duels; seed++)
        {
            using LadderGame game = new(seed) { Tremble = tremble };
            game.Get<RemoteConfigsManager>().Get<AppRaterRemoteConfig>().TriggerLevels = []; // a question would wait for an answer
            for (var duel = 0; duel < DuelsOfOnePlayer && minutes.Count < duels; duel++)
            {
                var start = game.Game.Host.Time.Scaled;
                game.Play(async () =>
                {
                    await game.PlayMatch();
                    await game.Continue();
                    await game.WaitForLobby();
                    new Gear(game.Game.Host.Services).Improve();
                    await game.Get<IMainMenuEntry>().FindMatch();
                }, MostFrames);
                minutes.Add((game.Game.Host.Time.Scaled - start) / 60);
            }
            (won, counted) = (won + game.Games.GlobalGamesWon, counted + game.Games.GlobalGamesPlayed);
            errors.AddRange(game.Game.Errors);
        }
        Console.WriteLine($"| {name,-8} | {minutes.Count,5} | {(float)won / counted,4:P0} | {counted,7} | {minutes.Average(),12:F1} | {minutes.Max(),7:F1} | {errors.Count,6} |");
        foreach (var error in errors.GroupBy(static error => error)) Console.WriteLine($"{error.Count()} times: {error.Key}");
    }
}
