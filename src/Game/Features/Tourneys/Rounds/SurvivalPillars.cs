using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Places the pillars of a survival round: a different set each round, with a pair in each lane of the arena.</summary>
public sealed class SurvivalPillars(SurvivalRankedManager survival, RandomSource random)
{
    /// <summary>Builds this round's pillars and puts each duel on its own pair.</summary>
    public void Raise(Arena arena, IReadOnlyList<BotPair> duels)
    {
        var round = Math.Max(0, survival.CurrentRound - 1);
        foreach (var before in arena.Obstacles.Take(arena.Data.Lanes.Count * 2)) before.Destroy(); // the arena's default pillars
        foreach (var lane in arena.Data.Lanes)
        {
            var (first, second) = arena.StandsIn(lane);
            Raise(arena, round, first);
            Raise(arena, round, second);
        }
        List<BotPair> fought = [.. duels.Where(static duel => duel.BotA.Object.Active)];
        List<ArenaData.Lane> free = [.. arena.Data.Lanes.OrderBy(static lane => MathF.Abs(lane.X)).Take(fought.Count)]; // the final is in the middle
        random.Shuffle(free);
        foreach (var ((first, second), lane) in fought.Zip(free))
        {
            var (near, far) = arena.StandsIn(lane);
            first.StandAt(near);
            second.StandAt(far);
            first.Components.Get<CharacterTransformResetor>()?.RefreshDefaultFromCurrent();
            second.Components.Get<CharacterTransformResetor>()?.RefreshDefaultFromCurrent();
        }
    }

    private void Raise(Arena arena, int round, ArenaData.Stand stand)
    {
        var form = arena.Data.Pillars[Math.Min(round, arena.Data.Pillars.Count - 1)];
        var pillar = arena.Parts.MakeSolid(new()
        {
            Model = random.Pick(form.Models),
            At = stand.At with { Y = stand.At.Y - form.Cylinder.Y },
            Yaw = random.Range(0, 6) * 60,
            Surface = "stone",
            Cylinder = form.Cylinder,
        }, LayerNames.AliveStaticObstacle);
        arena.Object.Children.Add(pillar);
    }
}
