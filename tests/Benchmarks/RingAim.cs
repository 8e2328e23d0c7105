using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Match.Flow;
using Farshot.Game.Tests.Match;

namespace Farshot.Benchmarks;

/// <summary>Counts how often players of different skill hit in real duels of each round of the Ring Cup, where the distance grows.</summary>
internal static class RingAim
{
    private const float Endless = 1_000_000; // health: nobody falls before the shots are counted
    private const int ShotsOfOneDuel = 40;

    public static void Run(int shots)
    {
        foreach (var skill in Skill.All)
        {
            for (var round = 1; round <= RankedManager.Rounds; round++)
            {
                Counts counts = new();
                for (var seed = 1; counts.Shots < shots; seed++)
                {
                    using LadderGame game = new(seed) { Tremble = skill.Tremble };
                    game.Play(() => Fight(game, round, counts), 90_000);
                }
                Console.WriteLine($"{skill.Name,-8} round {round}, {counts.Distance:F0} m: {(float)counts.Hits / counts.Shots:P0} of {counts.Shots} shots hit, "
                    + $"{(float)counts.OpponentHits / counts.OpponentShots:P0} of the opponents'");
            }
        }
    }

    private static async Task Fight(LadderGame game, int round, Counts counts)
    {
        await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && !game.Get<LoadingManager>().IsLoading);
        game.Get<RankedManager>().StartAtRound(round);
        await game.Get<RingTourney>().PlayRound();
        await Wait.Until(() => game.Player?.PlayerController is { IsCanControl: true } && !game.Get<LoadingManager>().IsCovering);
        foreach (var fighter in new Character[] { game.Player!, game.Enemy! }) fighter.SetHealth(Endless);
        counts.Distance = game.Enemy!.Transform.WorldPosition.Z - game.Player!.Transform.WorldPosition.Z;
        var end = counts.Shots + ShotsOfOneDuel;
        var events = game.Get<EventsManager>();
        using var shot = events.Subscribe<CharacterShotEvent>(news =>
        {
            if (!news.IsBackgroundMatch) _ = news.IsPlayer ? counts.Shots++ : counts.OpponentShots++;
        });
        using var hit = events.Subscribe<CharacterProjectileHitEvent>(news =>
        {
            if (news is { IsBackgroundMatch: false, IsFighterStruck: true }) _ = news.IsPlayer ? counts.Hits++ : counts.OpponentHits++;
        });
        using CancellationTokenSource over = new();
        game.KeepShooting(error: 0, over.Token).Forget();
        await Wait.Until(() => counts.Shots >= end);
        await Wait.Seconds(3); // the last one is still flying
        over.Cancel();
    }

    private sealed class Counts
    {
        public float Distance { get; set; }
        public int Shots { get; set; }
        public int Hits { get; set; }
        public int OpponentShots { get; set; }
        public int OpponentHits { get; set; }
    }
}
