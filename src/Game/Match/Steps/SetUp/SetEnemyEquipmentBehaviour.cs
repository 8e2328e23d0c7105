using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Gives the opponent what was settled for the match.</summary>
public sealed class SetEnemyEquipmentBehaviour(Enemy enemy) : InstantBehaviour
{
    [Inject] private readonly ITournamentsManager ladder = null!;

    protected override void Execute() => enemy.Become(ladder.TemporaryLevelInfo!);
}
