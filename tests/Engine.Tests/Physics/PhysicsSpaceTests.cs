using System.Numerics;
using Farshot.Engine.Physics;
using Xunit;

namespace Farshot.Engine.Tests.Physics;

public class PhysicsSpaceTests
{
    [Fact]
    public void Crate_falls_comes_to_rest_and_goes_to_sleep()
    {
        using PhysicsStage stage = new();
        stage.PutGround();
        var crate = stage.PutCrate(new(0, 3.25f, 0));
        stage.Run(4);
        Assert.Equal(0.25f, crate.Transform.WorldPosition.Y, 0.02f);
        Assert.True(crate.IsAsleep);
        Assert.Empty(stage.Game.Errors);
    }

    [Fact]
    public void Sleeping_body_falls_when_its_support_is_removed()
    {
        using PhysicsStage stage = new();
        stage.PutGround();
        var shelf = stage.Put("Shelf", new(0, 2, 0), new BoxShape { Size = new(2, 0.2f, 2) });
        var below = stage.PutCrate(new(0, 2.36f, 0));
        var above = stage.PutCrate(new(0, 2.87f, 0));
        stage.Run(3);
        Assert.True(below.IsAsleep && above.IsAsleep);
        shelf.Active = false;
        stage.Run(2);
        Assert.Equal(0.25f, below.Transform.WorldPosition.Y, 0.05f);
        below.Object.Destroy();
        stage.Run(2);
        Assert.Equal(0.25f, above.Transform.WorldPosition.Y, 0.05f);
    }

    [Fact]
    public void Scene_changes_leave_no_bodies_behind()
    {
        using PhysicsStage stage = new();
        var before = stage.Space.BodyCount;
        for (var visit = 0; visit < 20; visit++)
        {
            stage.Game.World.Load(Scene);
            stage.Run(0.5);
            Assert.Equal(before + 12, stage.Space.BodyCount);
            stage.Game.World.Scenes.Single(static scene => scene.Name == "Arena").Destroy();
            stage.Run(0.1);
            Assert.Equal(before, stage.Space.BodyCount);
        }
        Assert.Empty(stage.Game.Errors);

        static SceneObject Scene()
        {
            SceneObject scene = new("Arena") { Children = { new("Ground") { Components = { new MeshShape { Mesh = PhysicsStage.Grid(8, 1) } } } } };
            for (var i = 0; i < 10; i++)
                scene.Children.Add(new("Crate") { Transform = { Position = new(i % 3, 1 + i, 0) }, Components = { new Body(), new BoxShape() } });
            scene.Children.Add(new("Goal") { Components = { new Trigger(), new SphereShape() } });
            return scene;
        }
    }

    [Fact]
    public void Rays_hit_the_seams_between_ground_triangles()
    {
        using PhysicsStage stage = new();
        stage.Put("Ground", new(0, 1, 0), new MeshShape { Mesh = PhysicsStage.Grid(8, 1), Surface = "grass" });
        for (var x = -3f; x <= 3; x += 0.25f)
            for (var z = -3f; z <= 3; z += 0.25f)
            {
                var hit = stage.Space.Raycast(new(x, 5, z), -Vector3.UnitY, 10);
                Assert.Equal(4, hit!.Value.Distance, 0.0001f);
                Assert.Equal("grass", hit.Value.Shape.Surface);
            }
        Assert.False(stage.Space.IsBlocked(new(0, 0, 0), new(0, 5, 0))); // seen from below, the ground does not block
    }

    [Fact]
    public void Layers_filter_collisions_and_queries()
    {
        using PhysicsStage stage = new();
        var layers = stage.Game.Host.Layers;
        stage.Space.SetCollision("Ghost", "Default", false);
        stage.PutGround();
        var crate = stage.PutCrate(new(0, 1, 0));
        crate.Object.Layer = layers["Ghost"];
        stage.Run(1);
        Assert.True(crate.Transform.WorldPosition.Y < -3);
        crate.Transform.WorldPosition = new(0, 1, 0);
        crate.Velocity = default;
        crate.Object.Layer = Layers.Default;
        stage.Run(2);
        Assert.Equal(0.25f, crate.Transform.WorldPosition.Y, 0.02f);
        Assert.Same(crate, stage.Space.Raycast(new(0, 5, 0), -Vector3.UnitY, 10)!.Value.Body);
        Assert.Null(stage.Space.Raycast(new(0, 5, 0), -Vector3.UnitY, 10, layers.Mask("Ghost")));
    }

    [Fact]
    public void Queries_return_all_hits_nearest_first()
    {
        using PhysicsStage stage = new();
        for (var i = 4; i >= 1; i--) stage.Put($"Ball {i}", new(0, 0, i * 2), new SphereShape());
        stage.Put("Zone", new(0, 0, 3), new Trigger(), new SphereShape());
        List<Hit> hits = [];
        stage.Space.RaycastAll(default, Vector3.UnitZ * 5, 7, hits);
        Assert.Equal(["Ball 1", "Ball 2", "Ball 3"], hits.Select(hit => hit.Object.Name));
        Assert.Equal([1.5f, 3.5f, 5.5f], hits.Select(hit => MathF.Round(hit.Distance, 4)));
        stage.Space.RaycastAll(default, Vector3.UnitZ, 7, hits, triggers: QueryTriggers.Only);
        Assert.Equal(["Zone"], hits.Select(hit => hit.Object.Name));
        List<Shape> shapes = [];
        stage.Space.OverlapSphere(new(0, 0, 3), 0.6f, shapes, triggers: QueryTriggers.Include);
        Assert.Equal(["Ball 1", "Ball 2", "Zone"], shapes.Select(shape => shape.Object.Name).Order());
    }

    [Fact]
    public void Slow_motion_does_not_change_the_simulation()
    {
        Assert.Equal(Fall(1), Fall(0.25f));

        static Vector3 Fall(float scale)
        {
            using PhysicsStage stage = new();
            stage.PutGround();
            var crate = stage.PutCrate(new(0, 2, 0));
            crate.Transform.Rotation = Turn.ByAngles(20, 30, 10);
            crate.Velocity = new(2, 0, 1);
            using (stage.Game.Loop.Time.RequestScale(scale)) stage.Run(1 / scale);
            return crate.Transform.WorldPosition;
        }
    }

    [Fact]
    public void Bodies_are_interpolated_between_steps_and_can_be_teleported()
    {
        using PhysicsStage stage = new(delta: 0.005);
        var ball = stage.Put("Ball", default, new Body(), new SphereShape());
        var body = ball.Require<Body>();
        body.Velocity = new(10, 0, 0);
        stage.Run(0.1);
        List<float> places = [];
        for (var frame = 0; frame < 12; frame++, stage.Game.Step()) places.Add(ball.Transform.WorldPosition.X);
        Assert.All(places.Zip(places.Skip(1), (a, b) => b - a), way => Assert.Equal(0.05f, way, 0.002f));

        SceneObject cart = new("Cart") { Transform = { Position = new(0, 50, 0) } };
        stage.Scene.Children.Add(cart);
        ball.MoveTo(cart, keepWorldPlace: false);
        stage.Run(0.02);
        Assert.True(ball.Transform.WorldPosition.Y > 45);
        Assert.Equal(10, body.Velocity.X, 0.5f);
    }

    [Fact]
    public void Physics_errors_are_logged_and_stop_nothing_else()
    {
        using PhysicsStage stage = new();
        stage.PutGround();
        stage.Put("Cloth", new(0, 5, 0), new Body(), new MeshShape { Mesh = PhysicsStage.Grid(2, 1) });
        var steps = 0;
        stage.Space.Stepped += () => throw new InvalidOperationException("broken arrow");
        stage.Space.Stepped += () => steps++;
        stage.Run(1);
        Assert.Equal(50, steps);
        Assert.Single(stage.Game.Errors, static error => error.Contains("Scene/Cloth"));
        Assert.Equal(50, stage.Game.Errors.Count(static error => error.Contains("broken arrow")));
    }
}
