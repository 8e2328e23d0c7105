using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Puts the player's duel where the arena wants it, and those beside it into the other lanes.</summary>
/// <param name="duels">The player's first.</param>
public sealed class PlaceFightersBehaviour(params IReadOnlyList<BotPair> duels) : InstantBehaviour
{
    [Inject] private readonly DataManager registry = null!;

    protected override void Execute()
    {
        var arena = registry.GetData<Arena>(Arena.Id)!;
        Place(duels[0], (arena.PlayerStart, arena.EnemyStart));
        foreach (var (duel, lane) in duels.Skip(1).Zip(arena.Data.Lanes.Where(lane => lane.X != arena.PlayerStart.At.X))) Place(duel, arena.StandsIn(lane));
    }

    private static void Place(BotPair duel, (ArenaData.Stand Near, ArenaData.Stand Far) stands)
    {
        duel.BotA.StandAt(stands.Near);
        duel.BotB.StandAt(stands.Far);
    }
}
