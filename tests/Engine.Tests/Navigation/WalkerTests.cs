using System.Numerics;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;
using Farshot.Engine.Tests.Physics;
using Xunit;

namespace Farshot.Engine.Tests.Navigation;

/// <summary>Walkable ground with a ditch at x = 0; on the left side there is a wall with a gap at its end.</summary>
public sealed class WalkerTests : IDisposable
{
    private readonly PhysicsStage stage = new(delta: 1 / 60.0);
    private readonly Ground ground;

    public WalkerTests()
    {
        stage.Put("Left", new(-6, -1, 0), new BoxShape { Size = new(10, 2, 14) });
        stage.Put("Right", new(6, -1, 0), new BoxShape { Size = new(10, 2, 14) });
        stage.Put("Ditch", new(0, -3, 0), new BoxShape { Size = new(2, 2, 14) });
        stage.Put("Wall", new(-5, 1, -1), new BoxShape { Size = new(0.4f, 2, 12) });
        ground = stage.Game.Get<Ground>();
    }

    public void Dispose()
    {
        Assert.Empty(stage.Game.Errors);
        stage.Dispose();
    }

    private sealed class Footsteps : Component, IJumpListener
    {
        public List<string> Heard { get; } = [];

        public void OnJumpStart() => Heard.Add("up");
        public void OnJumpEnd(bool landed) => Heard.Add(landed ? "down" : "broken off");
    }

    private Walker PutWalker(Vector3 at, params ReadOnlySpan<Component> others)
    {
        Walker walker = new();
        stage.Put("Walker", at, [walker, .. others]);
        return walker;
    }

    [Fact]
    public void Walker_goes_round_a_wall_and_jumps_over_a_gap()
    {
        stage.Put("Link", new(-1.5f, 0, 2), new JumpLink { To = new(3, 0, 0) });
        Footsteps steps = new();
        var walker = PutWalker(new(-9, 0, -3), steps);
        Vector3 spot = new(7.1f, 0, -4.3f);
        Assert.True(walker.GoTo(spot));
        Assert.Equal(PathStatus.Pending, walker.Status);
        var (highest, takeOff) = (0f, 0f);
        for (var frame = 0; frame < 900 && walker.RemainingDistance > walker.StoppingDistance; frame++)
        {
            if (walker.CurrentJump is null && walker.NextJump is not null) takeOff = walker.Velocity.Length();
            stage.Game.Step();
            var place = walker.Transform.WorldPosition;
            highest = Math.Max(highest, place.Y);
            Assert.False(stage.Space.IsTouched(place + Vector3.UnitY, 0.25f), $"walked into something at {place}");
            Assert.True(walker.CurrentJump is not null || MathF.Abs(place.Y) < 0.01f);
            Assert.InRange(walker.Velocity.Length(), 0, 8);
        }
        Assert.Equal(PathStatus.Complete, walker.Status);
        Assert.Equal(0, Vector3.Distance(spot, walker.Transform.WorldPosition), 0.11);
        Assert.Equal(["up", "down"], steps.Heard);
        Assert.Equal(1, highest, 0.05f);
        Assert.InRange(takeOff, 0.45f, 0.8f); // a walker does not run over an edge unprepared
    }

    [Fact]
    public void Path_without_a_link_ends_at_the_edge()
    {
        var (status, points) = ground.FindPath(new(-3, 0, 0), new(5, 0, 0));
        Assert.Equal(PathStatus.Partial, status);
        Assert.InRange(points[^1].Position.X, -1.6f, -1);
        var walker = PutWalker(new(-3, 0, 0));
        Assert.False(walker.GoTo(new(100, 0, 0)));
        Assert.Equal(PathStatus.None, walker.Status);
    }

    [Fact]
    public void Jump_can_be_performed_by_another_component()
    {
        stage.Put("Link", new(-1.5f, 0, 0), new JumpLink { To = new(3, 0, 0) });
        var walker = PutWalker(new(-3, 0, 0));
        walker.Jumps = false;
        walker.GoTo(new(4, 0, 0));
        stage.Run(3);
        Assert.Equal(new(1.5f, 0, 0), walker.CurrentJump!.Value.To);
        Assert.Equal(0, Vector3.Distance(walker.CurrentJump.Value.From, walker.Transform.WorldPosition), 0.01);
        Assert.Equal(float.PositiveInfinity, walker.RemainingDistance);
        walker.Transform.WorldPosition = walker.CurrentJump.Value.To;
        walker.FinishJump();
        stage.Run(3);
        Assert.InRange(walker.Transform.WorldPosition.X, 3.85f, 4.01f);
    }

    [Fact]
    public void Paths_never_cross_obstacles()
    {
        Random random = new(5);
        for (var i = 0; i < 12; i++)
        {
            var box = stage.Put($"Box {i}", new(2 + random.NextSingle() * 8, 0.5f, random.NextSingle() * 12 - 6),
                new BoxShape { Size = new(0.6f + random.NextSingle(), 1, 0.6f) });
            box.Transform.Rotation = Turn.ByAngles(0, random.NextSingle() * 180);
        }
        var found = 0;
        for (var i = 0; i < 60; i++)
        {
            var (status, points) = ground.FindPath(Somewhere(), Somewhere());
            if (status is not PathStatus.Complete) continue;
            found++;
            foreach (var (a, b) in points.Skip(1).Zip(points.Skip(2))) // the first leg may start slightly outside the walkable ground
            {
                var way = b.Position - a.Position;
                var hit = stage.Space.SphereCast(a.Position + Vector3.UnitY * 0.6f, 0.15f, way, way.Length());
                Assert.True(hit is null, $"path {i} cuts through {hit?.Object.Name}");
            }
        }
        Assert.InRange(found, 30, 60);

        Vector3 Somewhere() => new(1.5f + random.NextSingle() * 9, 0, random.NextSingle() * 13 - 6.5f);
    }
}
