using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Match.Hud.Damage;

/// <summary>Lets numbers rise from wounds, and uses them again, also in the next match.</summary>
public sealed class HitDamageNumbers(World world)
{
    private readonly Pool numbers = new(world, HitDamageNumber.Build);

    /// <param name="screen">The numbers lie on it and go with it.</param>
    public void Show(SceneObject screen, HitDamageNumbersRemoteConfig config, Vector3 position, float damage, bool isCritical)
    {
        if (damage <= 0) return;
        var number = numbers.Take(screen);
        number.Require<HitDamageNumber>().Play(config, position, damage, isCritical, () => numbers.Return(number));
    }
}
