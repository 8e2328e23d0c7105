using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Match.Hud.Damage;

/// <summary>Object pool of the damage numbers that rise from a hit; shared by all matches.</summary>
public sealed class HitDamageNumbers(World world)
{
    private readonly Pool numbers = new(world, HitDamageNumber.Build);

    /// <param name="screen">The parent of the numbers; they disappear with it.</param>
    public void Show(SceneObject screen, HitDamageNumbersRemoteConfig config, Vector3 position, float damage, bool isCritical)
    {
        if (damage <= 0) return;
        var number = numbers.Take(screen);
        number.Require<HitDamageNumber>().Play(config, position, damage, isCritical, () => numbers.Return(number));
    }
}
