using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Game;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Core;
using Farshot.Game.Core.Registry;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Tests;

namespace Farshot.Benchmarks;

/// <summary>
/// Monkey test: taps random elements of the whole game and shoots in its duels. Reports errors, moments without anything to tap, and
/// what a restart loses.
/// </summary>
internal sealed class MonkeyTest : IDisposable
{
    private const int TapsBetweenStarts = 500;
    private const double MostSecondsIdle = 60;
    private const int Savings = 20_000; // of both currencies, for a player who does not start anew

    private readonly string folder = Directory.CreateTempSubdirectory("taps-").FullName;
    private readonly Dictionary<string, int> tapped = [];
    private readonly List<string> faults = [];
    private readonly Random dice;
    private HeadlessGame game;
    private string last = "start";
    private double lastTap;
    private int errors;

    private MonkeyTest(int seed, int wins)
    {
        dice = new(seed);
        game = Start(null);
        game.Loop.Enter(() =>
        {
            for (var win = 0; win < wins; win++) Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
            if (wins == 0) return;
            foreach (var currency in new[] { Constants.Currencies.Money, Constants.Currencies.Gems }) Get<InventoryManager>().AddItem(currency, Savings, new("taps"));
        });
    }

    /// <param name="seed">Another one taps other elements in other situations.</param>
    public static bool Run(int taps, int seed)
    {
        var isFine = true;
        foreach (var wins in new[] { 0, 12, 60 })
        {
            using MonkeyTest player = new(seed + wins, wins);
            for (var tap = 1; tap <= taps / 3; tap++)
            {
                if (tap % TapsBetweenStarts == 0) player.StartAgain();
                player.Tap();
            }
            Console.WriteLine($"from {wins} wins to {player.Get<GameplayManager>().GlobalGamesWon}: {player.tapped.Count} elements tapped, {player.faults.Count} faults");
            foreach (var fault in player.faults.GroupBy(static fault => fault)) Console.WriteLine($"{fault.Count()} times: {fault.Key}");
            isFine &= player.faults.Count == 0;
        }
        return isFine;
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private T Get<T>() where T : class => game.Get<T>();

    private HeadlessGame Start(DateTimeOffset? now)
    {
        HeadlessGame started = new(dice.Next(), new(folder)) { Delta = 1 / 25.0 };
        if (now is { } time) started.Clock.SetUtcNow(time);
        started.Host.Install(GameScope.Install);
        started.Loop.Enter(() => started.Get<AppLoader>().Run().Forget());
        (errors, lastTap) = (0, 0);
        return started;
    }

    private void StartAgain()
    {
        var (now, before) = (game.Clock.GetUtcNow(), Describe());
        game.Quit();
        game.Dispose();
        game = Start(now.AddHours(dice.Next(20)));
        if (Describe() is var after && after != before) faults.Add($"A restart after {last} made {after} of {before}");
    }

    private string Describe() =>
        $"{Get<GameplayManager>().GlobalGamesWon} wins, {string.Join(" ", Get<InventoryManager>().GetItems().Select(static item => $"{item.Id}:{item.Amount}:{item.Level}:{item.Stars}").Order())}";

    /// <summary>Taps a reachable element, preferably one that was rarely tapped, or shoots.</summary>
    private void Tap()
    {
        while (true)
        {
            game.Step(dice.Next(4, 25));
            if (Get<DataManager>().GetData<Player>("Player")?.PlayerController is { IsCanControl: true, Weapon: not null } player && dice.Next(5) > 0)
            {
                Shoot(player);
                break;
            }
            var elements = game.World.GetAll<Interactable>().Where(IsReachable).ToList();
            if (elements.Count > 0)
            {
                if (dice.Next(20) == 0) PressEscape();
                else if (dice.Next(3) == 0) Press(elements[dice.Next(elements.Count)]);
                else Press(elements.MinBy(element => tapped.GetValueOrDefault(element.Object.Path))!);
                break;
            }
            if (game.Host.Time.Unscaled - lastTap < MostSecondsIdle) continue;
            faults.Add($"Nothing can be tapped after {last}");
            break;
        }
        lastTap = game.Host.Time.Unscaled;
        faults.AddRange(game.Errors.Skip(errors).Select(error => $"{error} (after {last})"));
        errors = game.Errors.Count;
    }

    private bool IsReachable(Interactable element) =>
        element.IsReacting && element.Object.Transform.Placement is not null && game.Host.Canvas.IsOnTop(element.Object);

    private void PressEscape()
    {
        last = "Escape";
        game.Host.Keyboard.Press(Key.Escape);
    }

    private void Press(Interactable element)
    {
        last = element.Object.Path;
        tapped[last] = tapped.GetValueOrDefault(last) + 1;
        var at = game.MiddleOf(element.Object);
        game.Host.Pointers.Press(0, at);
        game.Step(dice.Next(1, 4));
        game.Host.Pointers.Release(0, at);
    }

    private void Shoot(PlayerController player)
    {
        const float Tremble = 4; // degrees
        last = "a shot";
        var (pointers, height) = (game.Host.Pointers, game.Host.Canvas.Size.Y * game.Host.Canvas.Scale);
        var finger = new Vector2(0.28f, 0.6f) * height;
        pointers.Press(0, finger);
        for (var frame = 0; frame < 60 && player is { IsReadyToShoot: false, IsCanControl: true }; frame++) game.Step();
        if (player.IsCanControl)
        {
            var pitch = 0f;
            game.Loop.Enter(() => pitch = player.CalculateAimAngleToCentre());
            pitch += (dice.NextSingle() * 2 - 1) * Tremble;
            var way = ((PlayerController.MaxAngle + PlayerController.MinAngle) / 2 - pitch) / (PlayerController.MaxAngle - PlayerController.MinAngle);
            pointers.Press(0, finger - new Vector2(0, way * height));
            game.Step(3);
        }
        pointers.Release(0, finger);
    }
}
