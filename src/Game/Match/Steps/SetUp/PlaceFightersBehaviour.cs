using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Puts both fighters where the arena wants them.</summary>
public sealed class PlaceFightersBehaviour(Character player, Character enemy) : InstantBehaviour
{
    [Inject] private readonly DataManager registry = null!;

    protected override void Execute()
    {
        var arena = registry.GetData<Arena>(Arena.Id)!;
        player.StandAt(arena.PlayerStart);
        enemy.StandAt(arena.EnemyStart);
    }
}
