using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Tells both whom they shoot at, and the opponent for whom he waits to be on his feet.</summary>
public sealed class SetTargetsBehaviour(Player player, Enemy enemy) : InstantBehaviour
{
    protected override void Execute()
    {
        enemy.EnemyController!.SetTarget(player);
        enemy.EnemyController.SetPlayerData(player.PlayerController, player.RagdollController);
        player.PlayerController!.SetTarget(enemy);
    }
}
