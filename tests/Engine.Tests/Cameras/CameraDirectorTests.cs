using System.Numerics;
using Farshot.Engine.Cameras;
using Farshot.Engine.Physics;
using Farshot.Engine.Tweens;
using Xunit;

namespace Farshot.Engine.Tests.Cameras;

public sealed class CameraDirectorTests : IDisposable
{
    private readonly HeadlessGame game = new() { Delta = 0.05 };
    private readonly SceneObject scene = new("Scene");
    private readonly Camera camera = new();
    private readonly CameraDirector director = new() { Blend = new(1, Ease.OutBack) };

    public CameraDirectorTests()
    {
        game.Host.Install();
        scene.Children.Add(new("Eye") { Components = { camera, director } });
        game.World.Open(scene);
    }

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    private Vector3 Eye => camera.Transform.WorldPosition;

    private SceneObject Place(string name, Vector3 position, params Component[] parts)
    {
        SceneObject made = new(name) { Transform = { Position = position } };
        foreach (var part in parts) made.Add(part);
        scene.Children.Add(made);
        return made;
    }

    [Fact]
    public void Blends_are_exact_at_both_ends_and_smooth_when_interrupted()
    {
        var player = Place("Player", new(0, 2, 0), new VirtualCamera { FieldOfView = 50 });
        game.Step();
        Assert.Equal(player.Transform.Position, Eye);
        var enemy = Place("Enemy", new(0, 2, 30), new VirtualCamera { FieldOfView = 30 });
        enemy.Transform.Rotation = Turn.ByAngles(0, 180);
        enemy.Get<VirtualCamera>()!.Enabled = false;
        game.Step(5);
        Assert.Equal(player.Transform.Position, Eye);

        enemy.Get<VirtualCamera>()!.Enabled = true; // the one activated last is live
        game.Step(12);
        Assert.Equal(0, camera.Transform.Forward.Y, 0.001); // it turns sideways, never over the top
        var before = Eye;
        var hit = Place("Hit", new(5, 3, 28), new VirtualCamera());
        game.Step();
        Assert.InRange(Vector3.Distance(before, Eye), 0, 4);
        game.Step(21);
        Assert.Equal((hit.Transform.Position, 50f), (Eye, camera.FieldOfView));
        hit.Destroy();
        game.Step(21);
        Assert.Equal((enemy.Transform.Position, 30f), (Eye, camera.FieldOfView));
    }

    [Theory]
    [InlineData(4, 3.5f)]
    [InlineData(1.2f, 1)] // the fighter has almost run into the camera
    public void Blend_between_opposite_cameras_orbits_the_fighter(float distance, float least)
    {
        var fighter = Place("Fighter", new(0, 0, 20));
        VirtualCamera Side(string name, float z) =>
            Place(name, default, new VirtualCamera { Follow = fighter, LookAt = fighter }, new FollowBody { Offset = new(0.01f, 1, z) }, new LookAim())
                .Require<VirtualCamera>();
        var (face, back) = (Side("Face", distance), Side("Back", -4));
        game.Step();
        Assert.Equal(16, Eye.Z, 0.1);
        back.Object.Active = false;
        for (var i = 0; i < 19; i++)
        {
            fighter.Transform.Position += new Vector3(i % 2 == 0 ? 0.1f : -0.1f, 0, 0); // the shortest rotation changes its direction
            game.Step();
            Assert.InRange(Vector3.Distance(Eye, fighter.Transform.Position), least, 5);
            Assert.Equal(0, camera.ToPicture(fighter.Transform.Position).X - 540, 100f);
        }
        game.Step(2);
        Assert.Equal(face, director.Live);
        Assert.Equal(20 + distance, Eye.Z, 0.1);
    }

    [Fact]
    public void Blend_from_a_close_up_to_a_distant_camera_keeps_the_fighter_in_the_picture()
    {
        var fighter = Place("Fighter", new(0, 0, 20));
        director.Blend = CameraBlend.Soft(1);
        Place("Far", default, new VirtualCamera { Follow = fighter, LookAt = fighter }, new FollowBody { Offset = new(0.5f, 2, -24) }, new LookAim());
        var close = Place("Close", default, new VirtualCamera { Follow = fighter, LookAt = fighter }, new FollowBody { Offset = new(-3.6f, 1.6f, -2.8f) }, new LookAim());
        game.Step();
        Assert.Equal(17.2f, Eye.Z, 0.1);
        close.Active = false;
        for (var i = 0; i < 21; i++)
        {
            game.Step();
            Assert.Equal(540, camera.ToPicture(fighter.Transform.Position).X, 100f);
        }
        Assert.Equal(-4, Eye.Z, 0.1);
    }

    [Fact]
    public void Requested_cut_lasts_until_it_is_disposed_even_in_slow_motion()
    {
        var player = Place("Player", new(0, 2, 0), new VirtualCamera());
        var enemy = Place("Enemy", new(0, 2, 30), new VirtualCamera());
        director.Rules = [new(enemy.Get<VirtualCamera>(), null, CameraBlend.Soft(0.5f))];
        game.Step();
        using (director.Request(CameraBlend.Cut))
        {
            enemy.Active = false;
            game.Step();
            Assert.Equal(player.Transform.Position, Eye);
            enemy.Active = true;
            game.Step();
            Assert.Equal(enemy.Transform.Position, Eye);
        }
        using var slow = game.Loop.Time.RequestScale(0.5f);
        enemy.Active = false;
        game.Step(19);
        game.Step(2);
        Assert.Equal(player.Transform.Position, Eye);
    }

    [Fact]
    public void Framing_places_one_or_two_targets_in_the_picture()
    {
        var archer = Place("Archer", new(3, 1, 4));
        var rival = Place("Rival", new(-6, 2, 25));
        FramingBody body = new() { ScreenX = 0.3f, ScreenY = 0.7f, Distance = 6, TargetOffset = new(0, 1, 0) };
        LookAim aim = new() { ScreenX = 0.6f, ScreenY = 0.4f };
        Place("Camera", new(0, 5, -5), new VirtualCamera { Follow = archer, LookAt = rival }, body, aim);
        game.Step();
        Assert.Equal(new(324, 1344), Seen(archer, 1), new Near(12));
        Assert.Equal(new(648, 768), Seen(rival, 0), new Near(12));

        aim.Enabled = false;
        body.ScreenX = 0.5f;
        body.ScreenY = 0.5f;
        body.TargetOffset = default;
        body.Second = rival;
        game.Step(60);
        foreach (var target in new[] { archer, rival })
        {
            var seen = Seen(target, 0);
            Assert.True(seen.X is > 100 and < 980 && seen.Y is > 100 and < 1820, $"{target.Name} is seen at {seen}");
        }

        Vector2 Seen(SceneObject target, float height)
        {
            var seen = camera.ToPicture(target.Transform.WorldPosition + Vector3.UnitY * height);
            return new(seen.X, seen.Y);
        }
    }

    [Theory]
    [InlineData(typeof(FollowBody))]
    [InlineData(typeof(ThirdPersonBody))]
    [InlineData(typeof(FramingBody))]
    public void Camera_glides_to_a_new_target_without_jumps_and_stays_above_it(Type body)
    {
        var (arrow, ground) = (Place("Arrow", new(0, 20, 0)), Place("Ground", new(0, 0, 10)));
        VirtualCamera view = new() { Follow = arrow };
        Place("Camera", default, view, (Component)Activator.CreateInstance(body)!);
        game.Step();
        for (var i = 0; i < 30; i++) // it falls, faster and faster
        {
            arrow.Transform.Position -= new Vector3(0, i * 0.04f, 0);
            game.Step();
        }
        view.Follow = ground; // and is destroyed
        var above = Eye.Y;
        var speed = 0f;
        for (var i = 0; i < 100; i++)
        {
            var last = Eye;
            game.Step();
            var step = Vector3.Distance(last, Eye);
            Assert.InRange(step, 0, speed + 2.5f);
            speed = step;
            above = MathF.Min(above, Eye.Y);
        }
        Assert.Equal(Eye.Y, above, 0.01);
        Assert.Equal(0, speed, 0.001);
    }

    [Fact]
    public void Extensions_are_called_after_every_stage_and_told_of_cuts()
    {
        Listener listener = new();
        Place("Camera", default, new VirtualCamera(), listener);
        game.Step();
        Assert.Equal([CameraStage.Body, CameraStage.Aim, CameraStage.Noise, CameraStage.Final], listener.Heard.Select(static x => x.Stage).Distinct());
        Assert.All(listener.Heard, static x => Assert.True(x.Delta < 0));
        listener.Heard.Clear();
        game.Step();
        Assert.Equal([CameraStage.Body, CameraStage.Aim, CameraStage.Noise, CameraStage.Final], listener.Heard.Select(static x => x.Stage));
        Assert.All(listener.Heard, static x => Assert.Equal(0.05f, x.Delta));
        Assert.Equal(new(0, 1, 0), Eye); // corrections are not accumulated
    }

    [Fact]
    public void Camera_moves_in_front_of_a_wall()
    {
        var fighter = Place("Fighter", default);
        Place("Wall", new(0, 2, -3), new Body { Motion = Motion.Static }, new BoxShape { Size = new(10, 10, 0.5f) });
        Place("Camera", default, new VirtualCamera { Follow = fighter }, new FollowBody { Offset = new(0, 2, -6) }, new CameraCollision());
        game.Step(2);
        Assert.InRange(Eye.Z, -2.75f, -2);
    }

    [Fact]
    public void Camera_that_was_on_its_way_in_front_of_a_wall_rests_after_a_cut()
    {
        var fighter = Place("Fighter", default);
        VirtualCamera camera = new() { Follow = fighter };
        Place("Camera", default, camera, new FollowBody { Offset = new(0, 2, -6) }, new CameraCollision { Softness = 0.1f });
        game.Step(2);
        Place("Wall", new(0, 2, -3), new Body { Motion = Motion.Static }, new BoxShape { Size = new(10, 10, 0.5f) });
        game.Step(2);
        Assert.InRange(Eye.Z, -5.9f, -2.8f);
        camera.ForgetPast();
        game.Step();
        var rest = Eye;
        game.Step();
        Assert.Equal(rest, Eye);
    }

    [Fact]
    public void Idle_frame_allocates_nothing()
    {
        var fighter = Place("Fighter", default);
        Place("Camera", default, new VirtualCamera { Follow = fighter, LookAt = fighter }, new FollowBody(), new LookAim(), new ShakeNoise { Amplitude = 1 },
            new CameraCollision());
        game.Step(100);
        Assert.Equal(0, Allocated.By(() => game.Host.Cameras.Step()));
    }

    private sealed class Listener : CameraExtension
    {
        public List<(CameraStage Stage, float Delta)> Heard { get; } = [];

        public override void AfterStage(VirtualCamera camera, CameraStage stage, ref CameraState state, float delta)
        {
            Heard.Add((stage, delta));
            if (stage is CameraStage.Final) state.PositionCorrection += Vector3.UnitY;
        }
    }

    private sealed class Near(float distance) : IEqualityComparer<Vector2>
    {
        public bool Equals(Vector2 a, Vector2 b) => Vector2.Distance(a, b) <= distance;
        public int GetHashCode(Vector2 point) => 0;
    }
}
