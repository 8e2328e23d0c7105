/*
 * Checks that a projectile cast from one point to another finds what lies between them, also when
 * the target moves during the step. Each test builds its own stage, steps the game so that physics
 * knows the objects' places, and then compares the object or the point that was hit. The random
 * shots come from fixed seeds, so a failure can be repeated.
 */
using System.Numerics;
using Farshot.Engine.Physics;
using Xunit;

namespace Farshot.Engine.Tests.Physics;

public class ProjectileSweepTests
{
    /// <summary>An arm swings through the flight path, moving by more than its own thickness in each step.</summary>
    [Fact]
    public void Fast_projectile_hits_a_moving_arm()
    {
        using PhysicsStage stage = new();
        var sweep = stage.Game.Get<ProjectileSweep>();
        var shoulder = stage.Put("Shoulder", default);
        SceneObject arm = new("Arm")
        {
            Transform = { Position = new(0, -0.6f, 0) },
            Components = { new Body { Motion = Motion.Kinematic }, new CapsuleShape { Radius = 0.04f, Height = 0.4f } },
        };
        // The arm hangs 0.6 below the shoulder, so turning the shoulder alone swings it along an
        // arc.
        shoulder.Children.Add(arm);
        Random random = new(3);
        var (struck, expected) = (0, 0);
        for (var shot = 0; shot < 300; shot++)
        {
            var (from, to) = (random.NextSingle() * 60 - 30, random.NextSingle() * 60 - 30);
            shoulder.Transform.Rotation = Turn.ByAngles(from, 0);
            // Two steps settle the arm at the first angle; the single step after the next turn
            // then holds the whole swing.
            stage.Run(0.04);
            shoulder.Transform.Rotation = Turn.ByAngles(to, 0);
            stage.Run(0.02);
            // Aimed so that the tip and the middle of the arm meet halfway through the step.
            var meeting = Vector3.Transform(new(0, -0.6f, 0), Turn.ByAngles((from + to) / 2, 0));
            Vector3 way = new(0.5f, 0, 0);
            expected++;
            // A miss is only counted, so all shots are tried before the totals are compared.
            if (sweep.Cast(meeting - way / 2, meeting + way / 2) is not { } hit) continue;
            struck++;
            Assert.Same(arm, hit.Object);
            // The distance is taken from where the arm ended, not from the meeting point. After a
            // swing of 60 degrees these are about 0.31 apart, so a point left at the meeting place
            // would be out of range.
            Assert.InRange(Vector3.Distance(arm.Transform.WorldPosition, hit.Point), 0.03f, 0.21f); // carried along with the arm
        }
        Assert.Equal(expected, struck);
    }

    /// <summary>The preview uses the formula, the arrow is swept from step to step: both must hit the wall at the same point.</summary>
    [Fact]
    public void Projectile_hits_where_the_preview_ends()
    {
        using PhysicsStage stage = new();
        stage.Put("Wall", new(0, 0, 30.5f), new BoxShape { Size = new(30, 60, 1) });
        var sweep = stage.Game.Get<ProjectileSweep>();
        Random random = new(9);
        for (var shot = 0; shot < 100; shot++)
        {
            Flight flight = new(new(0, 1.4f, 0), Vector3.Transform(new(0, 0, 25), Turn.ByAngles(-random.NextSingle() * 60, random.NextSingle() * 30 - 15)));
            // The wall's near face is at 30.5 - 0.5 = 30, and the speed along Z does not change in
            // flight, so this is the moment of arrival.
            var preview = flight.At(30 / flight.Velocity.Z);
            Hit? hit = null;
            var time = 0f;
            // Casting once for each physics step keeps the flight time in line with the
            // simulation.
            stage.Space.Stepped += Fly;
            while (hit is null && time < 10) stage.Game.Step();
            stage.Space.Stepped -= Fly;
            Assert.Equal(0, Vector3.Distance(preview, hit!.Value.Point), 0.001);

            // Arguments are evaluated from left to right: the first reads the old time, the second
            // advances it, so the segments join without gaps. After a hit the right side is not
            // evaluated and time stands still.
            void Fly() => hit ??= sweep.Cast(flight.At(time), flight.At(time += (float)FrameTime.FixedDelta));
        }
    }

    [Fact]
    public void Projectile_stops_at_the_nearest_obstacle()
    {
        using PhysicsStage stage = new();
        var sweep = stage.Game.Get<ProjectileSweep>();
        var wall = stage.Put("Wall", new(0, 0, 5), new BoxShape { Size = new(4, 4, 0.2f) });
        var fighter = stage.Put("Fighter", new(0, 0, 4.5f), new Body { Motion = Motion.Kinematic }, new SphereShape { Radius = 0.2f });
        stage.Run(0.02);
        // The sideways move of 0.05 is less than the radius of 0.2, so the fighter still blocks
        // the path. Its front is at about 4.3, before the wall's face at 4.9 and beyond the last
        // cast, which ends at 4.
        fighter.Transform.Position += new Vector3(0.05f, 0, 0);
        stage.Run(0.02);
        Assert.Same(fighter, sweep.Cast(default, new(0, 0, 8))!.Value.Object);
        Assert.Same(wall, sweep.Cast(default, new(0, 0, 8), where: shape => shape.Object != fighter)!.Value.Object);
        Assert.Null(sweep.Cast(default, new(0, 0, 4)));
    }
}
