using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Obstacles;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Match.Obstacles;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class ObstacleTests
{
    [Fact]
    public void Hit_crate_breaks_and_the_one_on_top_falls()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.Play(async () =>
        {
            var scene = await game.Get<ArenaLoader>().Build("training_ground");
            var arena = scene.Require<Arena>();
            var lower = arena.Crates[0];
            var upper = arena.Parts.MakeCrate(arena.Data.Crates[0] with { At = lower.Transform.Position + Vector3.UnitY * 1.5f });
            scene.Children.Add(upper);
            game.World.Open(scene);
            var crate = PhysicObstacle.AllOf(arena)[0];
            var (hits, height, objects) = (0, upper.Transform.WorldPosition.Y, scene.Tree().Count());
            crate.OnHit += () => hits++;

            crate.Hit(null, scene, lower.Transform.WorldPosition, Vector3.UnitZ, 0);
            Assert.True(lower.Require<MeshRenderer>().Enabled, "A touch without force breaks it.");

            crate.Hit(null, scene, lower.Transform.WorldPosition, Vector3.UnitZ, 60);
            Assert.False(lower.Require<MeshRenderer>().Enabled);
            await Wait.Seconds(3);
            Assert.Equal(2, hits);
            Assert.True(upper.Transform.WorldPosition.Y < height - 0.3f, "What stood on it hangs in the air.");
            Assert.Equal(Motion.Kinematic, upper.Require<Body>().Motion);
            Assert.Equal(objects, scene.Tree().Count()); // the debris is removed
        });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Arrow_moves_with_the_piece_of_the_crate_that_it_struck()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.Play(async () =>
        {
            var scene = await game.Get<ArenaLoader>().Build("training_ground");
            game.World.Open(scene);
            var crate = PhysicObstacle.AllOf(scene.Require<Arena>())[0];
            SceneObject arrow = new("Arrow") { Transform = { Position = new(0.45f, 0.9f, 0.45f) }, Components = { new StraightProjectile() } }; // in a corner
            crate.Object.Children.Add(arrow);
            crate.Hit(null, arrow, arrow.Transform.WorldPosition, Vector3.UnitZ, 60);
            await Wait.Seconds(0.5);
            var piece = arrow.Parent!;
            Assert.InRange(Vector3.Distance(piece.Transform.ToWorldPoint(piece.Require<BoxShape>().Center), arrow.Transform.WorldPosition), 0, 0.5f);
        });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Arrow_flies_between_the_legs_of_a_water_tank()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.Play(async () =>
        {
            var scene = await game.Get<ArenaLoader>().Build("city_roofs");
            game.World.Open(scene);
            var tank = scene.Require<Arena>().Obstacles.First(static thing => thing.Name == "tank").Transform;
            Assert.Null(Struck(height: 0.5f));
            Assert.Equal(tank.Object, Struck(height: 4)?.Object);

            Hit? Struck(float height) => game.Host.Physics.Raycast(tank.WorldPosition + new Vector3(0, height, -2), Vector3.UnitZ, 4);
        });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Crates_around_the_target_are_transparent_during_the_shot()
    {
        using Duel duel = new(arena: "training_ground");
        var crates = duel.Scene.Require<Arena>().Crates;
        duel.Game.Play(async () =>
        {
            duel.Player.Object.Components.Add(new ObstacleTransparencyController { Shooter = duel.Enemy });
            duel.Player.Transform.WorldPosition = crates[1].Transform.WorldPosition + Vector3.UnitX;
            await duel.PlayTurn(duel.Enemy);
            await Wait.Seconds(0.5);
            Assert.Equal([false, true, false], crates.Select(IsSeeThrough));
            await Wait.Seconds(8);
            Assert.DoesNotContain(crates, IsSeeThrough);
        });
        Assert.Empty(duel.Game.Errors);
    }

    [Fact]
    public void Crate_is_transparent_while_it_hides_a_fallen_fighter()
    {
        using Duel duel = new(arena: "training_ground");
        var crate = duel.Scene.Require<Arena>().Crates[1];
        duel.Game.Play(async () =>
        {
            var place = crate.Transform.WorldPosition;
            SceneObject camera = new("Camera") { Transform = { Position = place - Vector3.UnitX * 3 }, Components = { new CrateFader { Fighter = duel.Enemy } } };
            duel.Scene.Children.Add(camera);
            duel.Enemy.Transform.WorldPosition = place + Vector3.UnitX * 1.5f;
            await Wait.Seconds(0.5);
            Assert.False(IsSeeThrough(crate), "The fighter still stands.");
            duel.Enemy.RagdollController!.Kill();
            await Wait.Seconds(2);
            Assert.True(IsSeeThrough(crate));
            camera.Active = false;
            await Wait.Seconds(0.5);
            Assert.False(IsSeeThrough(crate));
        });
        Assert.Empty(duel.Game.Errors);
    }

    private static bool IsSeeThrough(SceneObject crate) => crate.Require<MeshRenderer>().Tint.A < 0.9f;
}
