using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Opponent;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Lets the opponent shoot as well as was settled for the match.</summary>
public sealed class SetEnemyDifficultBehaviour(Enemy enemy) : InstantBehaviour
{
    [Inject] private readonly ITournamentsManager ladder = null!;

    protected override void Execute() =>
        enemy.EnemyController!.SetDifficulty(ladder.TemporaryLevelInfo!.HitChance, ladder.TemporaryLevelInfo.MissHitChanceMultiplier);
}
