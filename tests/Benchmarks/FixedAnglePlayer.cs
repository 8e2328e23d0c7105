/*
 * Lets scripted players climb the ladder with a finger that presses and releases at one fixed
 * point, and tallies duels won and hits taken. Run gives each player a fresh game and subscribes
 * the shared Hits to it before the first level. PlayLevel waits for the duel to be ready, shoots
 * through LetGo until one side is dead, then passes the result screen and lobby and asks for the
 * next match, so each call ends where the following one begins.
 */
using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu;
using Farshot.Game.Tests.Match;

namespace Farshot.Benchmarks;

/// <summary>
/// Plays the first levels of the ladder with one constant angle, to check whether aiming matters, and counts the opponents'
/// headshots.
/// </summary>
internal static class FixedAnglePlayer
{
    private const int Levels = 30;
    private static readonly Vector2 Finger = new(540, 1300);

    public static void Run(int players)
    {
        var (won, fought, struck) = (0, 0, new Hits());
        for (var player = 1; player <= players; player++)
        {
            using LadderGame game = new(player);
            struck.Listen(game);
            for (var level = 0; level < Levels; level++)
            {
                var (place, isWon) = ("", false);
                game.Play(async () => (place, isWon) = await PlayLevel(game), 60_000);
                if (player == 1) Console.WriteLine($"{level,2} {place}{(isWon ? " won" : "")}");
                if (level == 0) continue; // always won
                // Level 0 never gets here, so each player adds 29 duels.
                fought++;
                if (isWon) won++;
            }
        }
        Console.WriteLine($"Won without aiming: {won} of {fought} duels after the first");
        struck.Print();
    }

    private static async Task<(string Place, bool IsWon)> PlayLevel(LadderGame game)
    {
        await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && game.Result is null
            && game.Player?.PlayerController is { IsCanControl: true });
        var (player, enemy) = (game.Player!.PlayerController!, game.Enemy!);
        var place = Describe(game);
        if (game.Games.GlobalGamesWon == 0) await game.PlayMatch(); // it cannot be lost, and would last until a shot hits
        while (!IsDecided())
        {
            await Wait.Until(() => player.IsCanControl || IsDecided());
            // The wait above also ends when someone dies, and then no further shot may be started.
            if (IsDecided()) break;
            await LetGo(game, player);
            // Waits for the shot to take control away; otherwise the loop could press again within
            // the same turn.
            await Wait.Until(() => !player.IsCanControl || IsDecided());
        }
        // If both are dead, this counts as a win.
        var isWon = enemy.IsDead;
        await game.WaitForResult();
        await game.Continue();
        // Leaves isWon as it is, so the duel still counts as lost. GlobalGamesWon thus moves on
        // with the level either way, which Hits.Listen needs to recognise the second opponent.
        if (!isWon) game.Get<GameplayManager>().AddWin(null, "", 100, 1, 0); // plays every level
        await game.WaitForLobby();
        await game.Get<IMainMenuEntry>().FindMatch();
        return (place, isWon);

        bool IsDecided() => game.Player.IsDead || enemy.IsDead;
    }

    /// <summary>The opponent's position, and the angles that hit.</summary>
    private static string Describe(LadderGame game)
    {
        var (player, enemy) = (game.Player!.PlayerController!, game.Enemy!.Transform.WorldPosition);
        var way = enemy - game.Player.Transform.WorldPosition;
        // The distance is horizontal only: a way of (3, 1, 4) prints far 5.0 and up 1.00.
        return $"{game.Get<ITournamentsManager>().TemporaryLevelInfo!.LevelId,-5} {player.Weapon!.Id,-5} "
            + $"far {new Vector2(way.X, way.Z).Length(),5:F1} up {way.Y,5:F2} feet {AngleTo(0.1f),5:F1} head {AngleTo(1.75f),5:F1}";

        float AngleTo(float height) => -player.CalculateAimAngleTo(enemy + Vector3.UnitY * height);
    }

    private static async Task LetGo(LadderGame game, PlayerController player)
    {
        var pointers = game.Game.Host.Pointers;
        // A canvas element under the finger could take the press, so this waits until the point is
        // free.
        await Wait.While(() => game.Game.Host.Canvas.HitTest(game.Game.Host.Canvas.FromPixels(Finger)) is not null);
        pointers.Press(0, Finger);
        // Control can be lost before the weapon is ready; without the second condition this could
        // wait for ever.
        await Wait.Until(() => player.IsReadyToShoot || !player.IsCanControl);
        await Wait.Seconds(0.1);
        pointers.Release(0, Finger);
        await Wait.Seconds(0.1);
    }

    /// <summary>Where opponents hit the player, and the damage of the second one.</summary>
    private sealed class Hits
    {
        private readonly Dictionary<string, int> parts = [];
        private int heads;
        private float hardest; // of the second opponent, as a share of the player's health

        public void Listen(LadderGame game) => game.Get<EventsManager>().Subscribe<DamageMadeEvent>(news =>
        {
            // Damage marked as the player's own is left out, so only hits by others are counted.
            if (news.DamageData.ContainAttribute<DynamicsTag, PlayerBelongAttribute>()) return;
            if (news.Receiver.DamageMultiplier > 1) heads++;
            parts[news.Receiver.Object.Name] = parts.GetValueOrDefault(news.Receiver.Object.Name) + 1;
            // One win so far means the second duel. A hit of 30 against a maximum health of 120
            // gives 0.25.
            if (game.Games.GlobalGamesWon == 1 && game.Player is { } struck)
                hardest = Math.Max(hardest, news.DamageData.GetAttribute<DynamicsTag, DamageAttribute>()!.Value / struck.GetHealthData().Max);
        });

        public void Print()
        {
            Console.WriteLine($"The opponent's hits on the head: {heads} of {parts.Values.Sum()}; "
                + $"the second opponent's strongest: {hardest:P0} of the player's health");
            Console.WriteLine(string.Join(", ", parts.OrderByDescending(static part => part.Value).Select(static part => $"{part.Key} {part.Value}")));
        }
    }
}
