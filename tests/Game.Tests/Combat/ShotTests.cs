using System.Numerics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Registry;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class ShotTests
{
    private const float KeepsFlying = 6; // seconds: longer than any flight here

    [Fact]
    public void A_hit_costs_health_once_and_leaves_the_arrow_in_the_body()
    {
        using ShootingRange range = new();
        range.Weapon.SetDamage(30);
        List<string> story = [];
        range.Weapon.OnShotEnded += shot => story.Add($"ended, hit {shot.IsHitDamageable}");
        range.Weapon.OnProjectileHitDamageableTarget += (_, target) => story.Add($"struck {target == range.Target}");
        var angle = Flight.Angles(30, 0.3f - 0.4f, 25)!.Value.Flat;
        range.Shoot(angle);
        range.Game.Step(180);
        Assert.Equal(["ended, hit True", "struck True"], story);
        Assert.Equal(70, range.Target.Health.Value);
        Assert.Single(range.Target.Object.Children);
        Assert.Empty(range.Game.Errors);
    }
}
