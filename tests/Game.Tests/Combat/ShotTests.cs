using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class ShotTests
{
    [Fact]
    public void Hit_costs_health_once_and_leaves_the_arrow_in_the_body()
    {
        using ShootingRange range = new();
        range.Weapon.SetDamage(30);
        List<string> story = [];
        range.Weapon.OnShotEnded += shot => story.Add($"ended, hit {shot.IsHitDamageable}");
        range.Weapon.OnProjectileHitDamageableTarget += (_, target) => story.Add($"struck {target == range.Target}");
        range.Shoot(ShootingRange.IntoTheBody);
        range.Game.Step(180);
        Assert.Equal(["ended, hit True", "struck True"], story);
        Assert.Equal(70, range.Target.Health.Value);
        Assert.Single(range.Target.Object.Children);
        Assert.Empty(range.Game.Errors);
    }

    [Theory]
    [InlineData(ShootingRange.IntoTheBody, 0, "body")]
    [InlineData(2, 20, LayerNames.Ground)]
    [InlineData(35, -20, LayerNames.Water)]
    [InlineData(75, 0, LayerNames.Sky)]
    [InlineData(35, 20, "the deep")]
    public void Every_shot_ends_exactly_once(float elevation, float yaw, string place)
    {
        using ShootingRange range = new();
        List<string> ends = [];
        range.Weapon.OnShotEnded += shot => ends.Add(PlaceOf(range, shot));
        range.Shoot(elevation, yaw).SlowTimeWhileFlying(0.5f);
        range.Game.Step();
        Assert.Equal(0.5f, range.Game.Host.Time.Scale);
        range.Game.Step(900);
        Assert.Equal([place], ends);
        Assert.Equal(1, range.Game.Host.Time.Scale);
        Assert.Empty(range.Game.Errors);
    }

    [Theory]
    [InlineData(false, 30, 200)]
    [InlineData(true, 17, 20)]
    public void Projectile_camera_stays_above_a_lost_shot_and_at_its_target(bool staysWithTarget, float least, float most)
    {
        using ShootingRange range = new();
        FlightAnchor anchor = new();
        range.Scene.Children.Add(new("Anchor") { Components = { anchor } });
        var shot = range.Shoot(35, 20);
        range.Game.Loop.Enter(() => anchor.Follow(shot, new(0, -2, 20), staysWithTarget));
        range.Game.Step(900);
        Assert.True(shot.LastImpactPoint.Y < -10);
        Assert.True(anchor.Transform.WorldPosition.Y >= -2);
        Assert.InRange(anchor.Transform.WorldPosition.Z, least, most);
    }

    [Theory]
    [InlineData(-3, 30, false)]
    [InlineData(3, 30, true)]
    [InlineData(3, 15, false)] // a wall behind the target
    public void Projectile_camera_stays_away_from_a_cliff_and_looks_above_the_shot(float edge, float target, bool isCliff)
    {
        using ShootingRange range = new();
        FlightAnchor anchor = new();
        range.Scene.Children.Add(new("Anchor") { Components = { anchor }, Children = { anchor.Sight } });
        range.Scene.Children.Add(new("Cliff")
        {
            Layer = range.Game.Host.Layers[LayerNames.Ground],
            Transform = { Position = new(0, edge - 5, 30) },
            Components = { new BoxShape { Size = new(20, 10, 10) } },
        });
        var shot = range.Shoot(10);
        range.Game.Loop.Enter(() => anchor.Follow(shot, new(0, edge, target)));
        range.Game.Step(900);
        Assert.Equal(isCliff, shot.LastImpactPoint.Z - anchor.Transform.WorldPosition.Z > 9);
        Assert.Equal(isCliff, anchor.Sight.Transform.WorldPosition.Y > shot.LastImpactPoint.Y + 2);
    }

    [Fact]
    public void Camera_stays_behind_a_reused_axe()
    {
        using ShootingRange range = new("OrdinaryAxeUncommon");
        for (var i = 0; i < 3 * Weapon.MaxProjectilesCount; i++)
        {
            var shot = range.Shoot(ShootingRange.IntoTheBody);
            Assert.InRange(shot.CameraFollowPoint.Forward.Z, 0.9f, 1); // from the first frame on
            range.Game.Step(20);
            Assert.InRange(shot.CameraFollowPoint.Forward.Z, 0.9f, 1);
            range.Game.Step(180);
        }
    }

    [Theory]
    [InlineData(ShootingRange.IntoTheBody)]
    [InlineData(4)]
    [InlineData(9)]
    [InlineData(20)]
    public void Thrown_axe_sticks_with_its_blade(float elevation)
    {
        using ShootingRange range = new("OrdinaryAxeUncommon");
        var handle = float.NaN; // metres out of the surface for each metre of the handle
        range.Weapon.OnShotEnded += shot => handle = Vector3.Dot(-shot.Transform.Up, shot.LastImpactNormal);
        range.Shoot(elevation);
        range.Game.Step(300);
        Assert.InRange(handle, 0.05f, 0.8f);
    }

    [Theory]
    [InlineData("TraditionalEnglishBowUncommon", true)]
    [InlineData("OrdinaryAxeUncommon", true)]
    [InlineData("TournamentSpearUncommon", false)]
    public void Projectiles_are_removed_and_reused(string weapon, bool removesProjectiles)
    {
        var removes = removesProjectiles ? "true" : "false";
        var settings = $"{{RemoveProjectiles: {removes}, RemoveProjectileAfterSeconds: 0.5, FadeOutDurationSeconds: 0.2}}";
        using ShootingRange range = new(weapon, settings);
        HashSet<Projectile> inTheAir = [];
        range.Weapon.OnShotEnded += shot => Assert.True(inTheAir.Remove(shot));
        for (var i = 0; i < 30; i++)
        {
            var shot = range.Shoot(i % 2 == 0 ? ShootingRange.IntoTheBody : 10 + i, i % 5);
            shot.SlowTimeWhileFlying(0.5f);
            Assert.True(inTheAir.Add(shot), "One projectile flies two shots.");
            range.Game.Step(i % 3 == 0 ? 400 : 5); // some have landed long before the next shot, others are removed in the air
        }
        range.Game.Step(800);
        Assert.Empty(inTheAir);
        Assert.Equal(1, range.Game.Host.Time.Scale);
        Assert.InRange(range.Scene.GetAllInTree<Projectile>().Count, 0, Weapon.MaxProjectilesCount);
        Assert.InRange(range.Target.Object.Children.Count, 0, removesProjectiles ? 0 : Weapon.MaxProjectilesCount);

        inTheAir.Add(range.Shoot(20));
        range.Weapon.Object.Destroy(); // with a shot in the air
        range.Game.Step();
        Assert.Empty(inTheAir);
        Assert.Empty(range.Game.World.GetAll<Projectile>(inactive: true));
        Assert.Empty(range.Game.Errors);
    }

    [Theory]
    [InlineData(0, 0.15f, "leg")]
    [InlineData(0, 0.3f, "leg")]
    [InlineData(0, 0.5f, "leg")]
    [InlineData(-0.1f, 0.04f, "Feet")] // feats distinguish them from the leg
    [InlineData(0.1f, 0.24f, "Knees")]
    [InlineData(-0.03f, 0.1f, "Feet")] // the tip brushes a leg on its way
    [InlineData(-0.15f, 0.3f, "Knees", "OrdinaryAxeUncommon")]
    [InlineData(0, 0.3f, "leg", "OrdinaryAxeUncommon")] // the widest stance
    [InlineData(0, 1.72f, "head")] // through the hair
    public void No_shot_flies_through_a_fighter(float side, float height, string part, string held = "TraditionalEnglishBowUncommon")
    {
        using Duel duel = new(held);
        var arrow = ProjectileTemplates.Build(EquipmentSlotType.Bow, new());
        arrow.Object.Transform.Position = new(side, 1.4f, 2);
        duel.Scene.Children.Add(arrow.Object);
        var struck = "";
        arrow.OnHit += shot => struck = shot.LastHitPoint?.GetInParents<DamageReceiver>()?.Object.Name;
        var aim = duel.Enemy.Transform.WorldPosition + new Vector3(side, height, 0);
        var flight = Flight.Towards(arrow.Transform.WorldPosition, aim, ShootingConstants.ShootingSpeed)!.Value;
        duel.Game.Loop.Enter(() => arrow.Shoot(flight.Velocity / ShootingConstants.ShootingSpeed, ShootingConstants.ShootingForce));
        while (arrow.IsFly) duel.Game.Step();
        Assert.Contains(part, struck);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Shot_over_a_fighter_before_an_abyss_is_over_as_soon_as_it_is_out_of_sight(bool isPlayers)
    {
        using Duel duel = new(arena: "survival_pillars");
        var (own, other) = isPlayers ? (duel.Player.Transform, duel.Enemy.Transform) : (duel.Enemy.Transform, duel.Player.Transform);
        SceneObject hand = new("Hand") { Transform = { Position = own.WorldPosition + Vector3.UnitY * 1.4f + own.Forward } };
        duel.Scene.Children.Add(hand);
        hand.Transform.LookAt(hand.Transform.Position
            + Flight.Towards(hand.Transform.Position, other.WorldPosition + Vector3.UnitY * 3, ShootingConstants.ShootingSpeed)!.Value.Velocity);
        Projectile? shot = null;
        duel.Game.Loop.Enter(() => shot = duel.EnemyController.Weapon!.Shoot(ShootingConstants.ShootingForce, other.WorldPosition, hand.Transform));
        var passed = 0d;
        while (shot!.IsFly)
        {
            duel.Game.Step();
            if (Vector3.Distance(own.WorldPosition, shot.Transform.WorldPosition) > Vector3.Distance(own.WorldPosition, other.WorldPosition)) passed += duel.Game.Delta;
        }
        Assert.InRange(passed, 0.1, 1);
    }

    [Fact]
    public void Shots_land_where_the_solver_aimed()
    {
        const int shots = 10_000;
        const int atOnce = 500;
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        SceneObject ground = new("Ground") { Components = { new BoxShape { Size = new(200, 2, 200), Center = -Vector3.UnitY } } };
        var scene = game.Open(new("Field") { Children = { ground } });
        RandomSource random = new(7);
        Dictionary<Projectile, Vector3> aims = [];
        var (landed, farthest) = (0, 0f);
        while (landed < shots)
        {
            game.Loop.Enter(() =>
            {
                for (var i = 0; i < atOnce; i++) Shoot();
            });
            while (aims.Count > 0) game.Step();
        }
        Assert.InRange(farthest, 0, 0.01f);
        Assert.Empty(game.Errors);

        void Shoot()
        {
            Vector3 from = new(random.Range(-5f, 5f), random.Range(0.8f, 12f), random.Range(-5f, 5f));
            var aim = Vector3.Transform(new(0, 0, random.Range(3f, 55f)), Turn.ByAngles(0, random.Range(0f, 360f)));
            if (Flight.Towards(from, aim, ShootingConstants.ShootingSpeed, isLob: random.Range(0, 4) == 0) is not { } flight) return;
            var arrow = ProjectileTemplates.Build(EquipmentSlotType.Bow, new());
            arrow.Object.Transform.Position = from;
            scene.Children.Add(arrow.Object);
            arrow.OnHit += Land;
            aims.Add(arrow, aim);
            arrow.Shoot(flight.Velocity / ShootingConstants.ShootingSpeed, ShootingConstants.ShootingForce);
        }

        void Land(Projectile arrow)
        {
            landed++;
            farthest = MathF.Max(farthest, Vector3.Distance(arrow.LastImpactPoint, aims[arrow]));
            aims.Remove(arrow);
            arrow.Object.Destroy();
        }
    }

    private static string PlaceOf(ShootingRange range, Projectile shot)
    {
        if (!shot.IsHit) return "the deep";
        if (shot.IsHitDamageable) return "body";
        var struck = range.Game.Host.Physics.Raycast(shot.LastImpactPoint + shot.LastImpactNormal, -shot.LastImpactNormal, 2);
        return range.Game.Host.Layers.Names[struck!.Value.Object.Layer];
    }
}
