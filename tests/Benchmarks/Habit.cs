/*
 * Each seed gets a fresh ladder game in which a scripted player presses and releases at one screen
 * point on every turn, so no duel is ever aimed. The async block given to Play fights one level,
 * waits for its result, goes back to the lobby and asks for the next match; the event handlers
 * subscribed before the first level collect the opponent's hits meanwhile. Lost levels are booked
 * as wins too, which keeps the ladder moving through all thirty levels. Seed 1 also records a row
 * about the geometry of each duel, and the totals over all seeds are printed last.
 */
using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu;
using Farshot.Game.Tests.Match;

namespace Farshot.Benchmarks;

/// <summary>
/// Plays the first levels of the ladder with one and the same angle, to see whether aim matters; and counts on the way how often
/// the opponent strikes the player's head.
/// </summary>
internal static class Habit
{
    private const int Levels = 30;
    /// <summary>
    /// In pixels; LetGo presses and releases here without moving.
    /// </summary>
    private static readonly Vector2 Finger = new(540, 1300);

    public static void Run(int seeds)
    {
        var (won, fought, rows) = (0, 0, new List<string>());
        var (hits, heads) = (0, 0);
        List<float> secondOpponent = [];
        Dictionary<string, int> parts = [];
        for (var seed = 1; seed <= seeds; seed++)
        {
            using LadderGame game = new(seed);
            var events = game.Get<EventsManager>();
            var isHead = false;
            events.Subscribe<HeadshotMadeEvent>(news => isHead |= !news.IsPlayerMadeHeadshot);
            events.Subscribe<DamageMadeEvent>(news =>
            {
                // Damage that carries the player's mark is dropped, so the counters below see the
                // opponent's hits.
                if (news.DamageData.ContainAttribute<DynamicsTag, PlayerBelongAttribute>()) return;
                hits++;
                if (news.Receiver.DamageMultiplier > 1) heads++;
                parts[news.Receiver.Object.Name] = parts.GetValueOrDefault(news.Receiver.Object.Name) + 1;
                // One win booked means that the second level is on, whether the first was really
                // won or booked after a loss. The value is a share of full health: damage of 30 to
                // a player with 120 counts as 0.25.
                if (game.Games.GlobalGamesWon == 1 && game.Player is { } struck)
                    secondOpponent.Add(news.DamageData.GetAttribute<DynamicsTag, DamageAttribute>()!.Value / struck.GetHealthData().Max);
            });
            for (var level = 0; level < Levels; level++)
            {
                var isWon = false;
                game.Play(async () =>
                {
                    await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && game.Result is null
                        && game.Player?.PlayerController is { IsCanControl: true });
                    var player = game.Player!.PlayerController!;
                    // Rows come from one seed, as the others would repeat the same levels.
                    if (seed == 1)
                    {
                        var enemy = game.Enemy!.Transform.WorldPosition;
                        var way = enemy - game.Player.Transform.WorldPosition;
                        rows.Add($"{level,2} {game.Get<Farshot.Game.Combat.ITournamentsManager>().TemporaryLevelInfo!.LevelId,-5} {player.Weapon!.Id,-5} far {new Vector2(way.X, way.Z).Length(),5:F1} up {way.Y,5:F2} feet {-player.CalculateAimAngleTo(enemy + Vector3.UnitY * 0.1f),5:F1} head {-player.CalculateAimAngleTo(enemy + Vector3.UnitY * 1.75f),5:F1}");
                    }
                    while (game.Result is null && !game.Player.IsDead && !game.Enemy!.IsDead)
                    {
                        await Wait.Until(() => player.IsCanControl || game.Player.IsDead || game.Enemy.IsDead);
                        if (game.Player.IsDead || game.Enemy.IsDead) break;
                        await LetGo(game, player);
                        // Waits until the turn has really passed; otherwise the loop could find
                        // control still given and shoot twice in one turn.
                        await Wait.Until(() => !player.IsCanControl || game.Player.IsDead || game.Enemy.IsDead);
                    }
                    isWon = game.Enemy!.IsDead;
                    await game.WaitForResult();
                    await game.Continue();
                    if (!isWon) game.Get<GameplayManager>().AddWin(null, "", 100, 1, 0); // he sees every level
                    await game.WaitForLobby();
                    await game.Get<IMainMenuEntry>().FindMatch();
                }, 60_000);
                // The first duel is played but not counted, so a seed adds 29 duels to the total.
                if (level == 0) continue;
                fought++;
                if (isWon) won++;
                // The last row belongs to this level, because the block above has just added it.
                if (seed == 1) rows[^1] += isWon ? " won" : "";
            }
        }
        rows.ForEach(Console.WriteLine);
        Console.WriteLine($"Won without aiming: {won} of {fought} duels after the first");
        // An empty list yields 0 here instead of making Max throw.
        Console.WriteLine($"The opponent's hits on the head: {heads} of {hits}; the second opponent's strongest: {secondOpponent.DefaultIfEmpty().Max():P0} of the player's health");
        Console.WriteLine(string.Join(", ", parts.OrderByDescending(static part => part.Value).Select(static part => $"{part.Key} {part.Value}")));
    }

    private static async Task LetGo(LadderGame game, PlayerController player)
    {
        var pointers = game.Game.Host.Pointers;
        // While an interface element lies under the point, the press would go to it and not to the
        // aiming.
        await Wait.While(() => game.Game.Host.Canvas.HitTest(game.Game.Host.Canvas.FromPixels(Finger)) is not null);
        pointers.Press(0, Finger);
        // Losing control ends the wait as well, or a duel that ends during the press would hang
        // here.
        await Wait.Until(() => player.IsReadyToShoot || !player.IsCanControl);
        await Wait.Seconds(0.1);
        pointers.Release(0, Finger);
        await Wait.Seconds(0.1);
    }
}
