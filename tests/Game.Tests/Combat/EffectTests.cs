using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Combat.Projectiles.Fake;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class EffectTests
{
    [Fact]
    public void Impact_effects_appear_and_are_pooled()
    {
        using ShootingRange range = new();
        var spawner = ImpactTemplates.BuildSpawner();
        range.Scene.Children.Add(spawner);
        var prepared = range.Game.World.GetAll<ParticleSystem>(inactive: true).Count;
        for (var i = 0; i < 3; i++)
        {
            range.Shoot(2, 20 + i);
            range.Game.Step(45);
            Assert.Contains(range.Scene.GetAllInTree<ParticleSystem>(inactive: false), static particles => particles.Count > 0);
            range.Game.Step(180);
            Assert.DoesNotContain(range.Scene.GetAllInTree<ParticleSystem>(inactive: false), static particles => particles.Count > 0);
        }
        Assert.Equal(prepared, range.Game.World.GetAll<ParticleSystem>(inactive: true).Count);
    }

    [Fact]
    public void Forced_shot_always_hits_its_target()
    {
        using ShootingRange range = new();
        range.Weapon.SetDamage(10);
        var shot = range.Shoot(30, 25);
        range.Game.Loop.Enter(() => FakeProjectileMover.TryAttachToProjectileAndMove(shot, new(range.Target.Object), range.Target));
        range.Game.Step(240);
        Assert.Equal(90, range.Target.Health.Value);
    }

    [Fact]
    public void Spears_of_earlier_rounds_stick_in_the_body()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        SceneObject places = new("Places");
        for (var i = 0; i < 3; i++) places.Children.Add(new($"Place {i}") { Components = { new FakeProjectileSpawnPoint() } });
        FakeProjectilesManager manager = new() { ContainerBlueprints = [(HumanBone.Chest, places)] };
        Figure figure = new() { Skeleton = ModelImporter.Load(AssetFolder.PathOf("models/cast/uniform_ranger.glb")).Skeleton };
        var fighter = game.Open(new("Fighter") { Components = { figure, manager, new FakeProjectilesGroup { Weapon = EquipmentSlotType.Spear } } });
        var spear = ProjectileTemplates.Build(EquipmentSlotType.Spear, new());

        game.Loop.Enter(() => manager.PopulateFakeProjectiles(spear, new SpearTypeAttribute(), 5));
        game.Step(2);
        var chest = figure.Bone(HumanBone.Chest)!;
        Assert.Equal([1, 1, 3], chest.GetAllInTree<FakeProjectileSpawnPoint>().Select(static place => place.Object.Children.Count).Order());

        game.Loop.Enter(() => manager.PopulateFakeProjectiles(spear, new AxeTypeAttribute(), 1));
        Assert.Contains("Axe", Assert.Single(game.Errors));
        fighter.Destroy();
        game.Step();
        Assert.Empty(game.World.GetAll<Projectile>(inactive: true));
    }
}
