using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Menu;
using Farshot.Game.Tests.Match;

namespace Farshot.Benchmarks;

/// <summary>Measures the player's waiting time from a shot to the next turn, and its parts.</summary>
internal static class TurnDuration
{
    private const float Tremble = 3; // degrees: the player hits often, and is often missed

    private static readonly string[] Parts =
    [
        "flight", "opponent falls", "opponent gets up", "until the opponent's turn", "opponent aims", "opponent's flight", "until the player's turn",
    ];

    public static void Run(int duels)
    {
        List<TurnWait> waits = [];
        using LadderGame game = new(seed: 1) { Tremble = Tremble };
        game.Game.Delta = 1 / 60.0; // every step of a turn waits for the next frame
        for (var duel = 0; duel < duels; duel++) game.Play(() => PlayDuel(game, waits), 60_000);
        Print("hit", waits.FindAll(static wait => wait.HasHit));
        Print("miss", waits.FindAll(static wait => !wait.HasHit));
    }

    private static async Task PlayDuel(LadderGame game, List<TurnWait> waits)
    {
        await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true });
        var (player, enemy, hasShot) = (game.Player!, game.Enemy!, false);
        player.PlayerController!.OnShotStarted += () => hasShot = true;
        var match = game.PlayMatch();
        while (!player.IsDead && !enemy.IsDead)
        {
            var (playerHealth, enemyHealth) = (player.GetHealthData().Current, enemy.GetHealthData().Current);
            await Wait.Until(() => hasShot || player.IsDead || enemy.IsDead);
            hasShot = false;
            var parts = await WaitForNextTurn(player, enemy, game.Game.Host.Time);
            if (player.IsDead || enemy.IsDead) break;
            waits.Add(new(HasHit: enemy.GetHealthData().Current < enemyHealth, WasHit: player.GetHealthData().Current < playerHealth, parts));
        }
        await match;
        await game.Continue();
        await game.WaitForLobby();
        await game.Get<IMainMenuEntry>().FindMatch();
    }

    private static void Print(string shot, List<TurnWait> waits)
    {
        Console.WriteLine($"After a {shot}: {Describe(waits)}");
        Console.WriteLine($"  and a miss of the opponent: {Describe(waits.FindAll(static wait => !wait.WasHit))}");
        Console.WriteLine($"  and a hit of the opponent: {Describe(waits.FindAll(static wait => wait.WasHit))}");
    }

    private static string Describe(List<TurnWait> waits)
    {
        if (waits.Count == 0) return "never";
        var all = waits.Select(static wait => wait.Parts.Sum()).Order().ToList();
        var parts = Parts.Select((part, i) => $"{part} {waits.Average(wait => wait.Parts[i]):F1}");
        return $"median {all[all.Count / 2]:F1} s, 90% in {all[all.Count * 9 / 10]:F1} s, longest {all[^1]:F1} s of {all.Count} ({string.Join(", ", parts)})";
    }

    /// <summary>The length of each part of the wait for the next shot, in seconds.</summary>
    private static async Task<double[]> WaitForNextTurn(Player player, Enemy enemy, FrameTime time)
    {
        var taken = new double[Parts.Length];
        var since = time.Scaled;
        Func<bool>[] ends =
        [
            () => !player.ContainAttribute<EffectsTag, TurnEffectAttribute>() && ShotOf(player) is not { IsFly: true },
            () => enemy.RagdollController is not { IsDown: true },
            () => enemy.EnemyController!.IsStandAfterFall,
            () => enemy.ContainAttribute<EffectsTag, TurnEffectAttribute>(),
            () => !enemy.ContainAttribute<EffectsTag, TurnEffectAttribute>(),
            () => ShotOf(enemy) is not { IsFly: true },
            () => player.PlayerController!.IsCanControl,
        ];
        for (var i = 0; i < ends.Length; i++)
        {
            await Wait.Until(() => ends[i]() || player.IsDead || enemy.IsDead);
            (taken[i], since) = (time.Scaled - since, time.Scaled);
        }
        return taken;

        static Projectile? ShotOf(Character fighter) =>
            fighter.GetAttribute<DynamicsTag, WeaponObjectAttribute>()?.Value.Live?.GetAttribute<DynamicsTag, ProjectileAttribute>()?.Value.Live;
    }

    /// <summary>One wait of the player: whether the shot before it hit, whether the opponent's did, and the seconds of each part.</summary>
    private sealed record TurnWait(bool HasHit, bool WasHit, double[] Parts);
}
