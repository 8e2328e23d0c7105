using Farshot.Engine;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Aiming pattern with several trial angles around the pitch of the last hit.</summary>
public sealed class MethinksAroundResultAimPattern(RandomSource random) : MethinksAimPattern(random)
{
    private const float LongAim = 1.8f; // seconds

    protected override int CountLooks(float seconds) => seconds > LongAim ? 4 : 3;

    protected override float ChoosePitch(EnemyController enemy) => enemy.PerfectAngle + base.ChoosePitch(enemy);
}
