using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Flow;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps.Survival;

/// <summary>Raises the pillars of a round, a pair in each lane of the arena, and puts every duel on a pair of its own.</summary>
/// <param name="duels">The player's first.</param>
public sealed class SurvivalSpawnPillarsBehaviour(params IReadOnlyList<BotPair> duels) : InstantBehaviour
{
    [Inject] private readonly DataManager registry = null!;
    [Inject] private readonly ISurvivalRankedManager survival = null!;
    [Inject] private readonly RandomSource random = null!;

    private readonly List<SceneObject> pillars = [];

    public override void Release()
    {
        foreach (var pillar in pillars) pillar.Destroy();
        pillars.Clear();
    }

    protected override void Execute()
    {
        var arena = registry.GetData<Arena>(Arena.Id)!;
        var round = Math.Max(0, survival.CurrentRound - 1);
        Release();
        foreach (var before in arena.Obstacles.Take(arena.Data.Lanes.Count * 2)) before.Destroy(); // those that the arena comes with
        foreach (var lane in arena.Data.Lanes)
        {
            var (first, second) = arena.StandsIn(lane);
            Raise(arena, round, first);
            Raise(arena, round, second);
        }
        List<ArenaData.Lane> free = [.. arena.Data.Lanes];
        random.Shuffle(free);
        foreach (var ((first, second), lane) in duels.Zip(free))
        {
            var (near, far) = arena.StandsIn(lane);
            first.StandAt(near);
            second.StandAt(far);
            first.Components.Get<CharacterTransformResetor>()?.ApplyPositionOffset();
            second.Components.Get<CharacterTransformResetor>()?.ApplyPositionOffset();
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
        pillars.Add(pillar);
    }
}
