using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class PlayerTests
{
    private static readonly Vector2 Finger = new(500, 1000);

    [Theory]
    [InlineData("TraditionalEnglishBowUncommon", 0)]
    [InlineData("TraditionalEnglishBowUncommon", -250)]
    [InlineData("OrdinaryAxeUncommon", 120)]
    [InlineData("TournamentSpearUncommon", 40)]
    public void Shot_follows_the_displayed_aim_line(string weapon, float drag)
    {
        using Duel duel = new(weapon, delta: 0.02);
        var line = duel.Player.Components.Get<TrajectoryLineHandler>()!;
        List<Vector3> flown = [];
        Vector3[] promised = [];
        duel.Game.Play(async () =>
        {
            await duel.Draw(Finger, drag);
            duel.PlayerController.Weapon!.AddAttribute<StaticsTag>(new HorizontalProjectileScatterAttribute(0));
            promised = [.. line.LastLine];
            duel.Game.Host.Pointers.Release(0, Finger - new Vector2(0, drag));
            await Wait.Until(() => duel.PlayerController.Weapon!.GetAttribute<DynamicsTag, ProjectileAttribute>()!.Value is { IsFly: true });
            var shot = duel.PlayerController.Weapon!.GetAttribute<DynamicsTag, ProjectileAttribute>()!.Value!;
            for (; flown.Count < promised.Length; await Wait.NextFrame()) flown.Add(shot.Transform.WorldPosition);
        });
        foreach (var point in promised[2..^2])
            Assert.True(flown.Zip(flown.Skip(1)).Min(piece => DistanceTo(point, piece.First, piece.Second)) < 0.01f, $"{point} was promised and not met.");

        static float DistanceTo(Vector3 point, Vector3 from, Vector3 to)
        {
            var way = to - from;
            return Vector3.Distance(point, from + way * Math.Clamp(Vector3.Dot(point - from, way) / MathF.Max(way.LengthSquared(), 1e-9f), 0, 1));
        }
    }

    [Theory]
    [InlineData("the window loses the player's attention")]
    [InlineData("the fighter is switched off for a moment")]
    [InlineData("he is struck down")]
    public void Player_can_shoot_after_any_interrupted_aim(string what)
    {
        using Duel duel = new();
        var (player, pointers) = (duel.PlayerController, duel.Game.Host.Pointers);
        var cancelled = 0;
        duel.Game.Get<EventsManager>().Subscribe<ShotCanceledEvent>(() => cancelled++);
        duel.Game.Play(async () =>
        {
            var turn = duel.PlayTurn(duel.Player, atMost: 60);
            await duel.Aim(Finger, 0);
            if (what.StartsWith("the window")) pointers.CancelAll();
            else if (what.StartsWith("he is")) duel.Player.RagdollController!.Hit(null, duel.Scene, new(0, 1, 0), Vector3.UnitZ, 50);
            else (player.Enabled, player.Enabled) = (false, true);
            await Wait.Seconds(0.2);
            Assert.False(player.IsReadyToShoot);
            pointers.Release(0, Finger);
            await Wait.Seconds(1);
            Assert.Equal(0, player.ShotsCount);
            if (what.StartsWith("the fighter")) player.StartTurn();

            await duel.Aim(Finger, 0);
            pointers.Release(0, Finger);
            Assert.True(await turn, "His turn does not end.");
            Assert.Equal(1, player.ShotsCount);
        });
        Assert.Equal(what.StartsWith("the window") ? 1 : 0, cancelled);
        Assert.Empty(duel.Game.Errors);
    }

    [Fact]
    public void Aim_starts_at_the_middle_and_its_last_angle_is_shown_until_then()
    {
        using Duel duel = new();
        var player = duel.PlayerController;
        var middle = (PlayerController.MinAngle + PlayerController.MaxAngle) / 2;
        float shown = middle, last = middle;
        player.OnAngleChanged += angle => shown = angle;
        duel.Game.Play(async () =>
        {
            await duel.Draw(Finger, 300);
            Assert.True(shown < middle - 5);
            last = shown;
            duel.Game.Host.Pointers.Release(0, Finger);
            await Wait.Seconds(2);
            duel.PlayTurn(duel.Player).Forget();
            await Wait.Until(() => player.IsCanControl);
            await Wait.Seconds(1);
            Assert.Equal(last, shown);
            duel.Game.Host.Pointers.Press(0, Finger);
            await Wait.Seconds(0.1);
            Assert.Equal(middle, shown);
        });
    }

    [Fact]
    public void Player_turns_smoothly_when_the_turn_begins_and_after_a_fall_and_then_shoots_straight()
    {
        using Duel duel = new();
        var (player, body, place) = (duel.PlayerController, duel.Player.RagdollController!, duel.Player.Transform);
        duel.Game.Play(async () =>
        {
            place.WorldRotation = Turn.ByAngles(0, 60);
            duel.PlayTurn(duel.Player).Forget();
            await TurnToOpponent();
            for (var blow = 0; blow < 8; blow++)
            {
                await Wait.Until(() => player.IsCanControl);
                body.Hit(null, duel.Scene, place.WorldPosition + new Vector3(0.1f, 1.2f, 0), Vector3.Transform(Vector3.UnitZ, Turn.ByAngles(0, blow * 45)), 60);
                await Wait.While(() => body.IsDown);
                await TurnToOpponent();
                var bow = player.CurrentShootPoint!;
                var reach = duel.Enemy.Transform.WorldPosition.Z - bow.WorldPosition.Z;
                Assert.Equal(duel.Enemy.Transform.WorldPosition.X, bow.WorldPosition.X + bow.Forward.X / bow.Forward.Z * reach, 0.05f);
            }
        });

        async Task TurnToOpponent()
        {
            for (var left = Error(); !player.IsCanControl; left = Error())
            {
                await Wait.NextFrame();
                Assert.True(left - Error() < 40, "The fighter is turned round at once.");
            }
        }

        float Error() => MathF.Abs(MathF.IEEERemainder(Turn.AnglesOf(place.WorldRotation).Y, 360)); // degrees; the opponent stands straight ahead
    }

    [Fact]
    public void Finger_pressed_before_the_turn_aims_when_it_begins()
    {
        using Duel duel = new();
        var (player, pointers) = (duel.PlayerController, duel.Game.Host.Pointers);
        duel.Game.Play(async () =>
        {
            pointers.Press(0, Finger);
            await Wait.Seconds(0.3);
            pointers.Press(0, Finger with { Y = Finger.Y - 300 }); // not the player's turn yet
            Assert.False(player.IsCanControl);
            var turn = duel.PlayTurn(duel.Player);
            await Wait.Until(() => player.IsReadyToShoot);
            pointers.Press(0, Finger with { Y = Finger.Y - 302 });
            await Wait.Seconds(0.1);
            Assert.Equal((PlayerController.MinAngle + PlayerController.MaxAngle) / 2, Turn.AnglesOf(player.Rotator.Transform.Rotation).X, 0.5f);
            pointers.Release(0, Finger);
            Assert.True(await turn, "His turn does not end.");
        });
        Assert.Equal(1, player.ShotsCount);
    }

    [Fact]
    public void Release_before_the_bow_is_drawn_does_not_shoot()
    {
        using Duel duel = new();
        var (player, pointers) = (duel.PlayerController, duel.Game.Host.Pointers);
        duel.Game.Play(async () =>
        {
            var told = 0; // explanations of why there is no shot
            player.OnReleasedTooEarly += () => told++;
            _ = duel.PlayTurn(duel.Player);
            await Wait.Until(() => player.IsCanControl);
            foreach (var seconds in new[] { 0.02, 0.5 })
            {
                pointers.Press(0, Finger);
                await Wait.Seconds(seconds);
                pointers.Release(0, Finger);
                await Wait.Seconds(1.5);
            }
            Assert.Equal((0, 2), (player.ShotsCount, told));
            Assert.True(player.IsCanControl);
        });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void First_match_shows_a_guide_line_and_an_unmoved_aim_hits(bool isZoomedIn)
    {
        using Duel duel = new(isFirstMatch: true);
        duel.Game.Get<RemoteConfigsManager>().Change<AimingSystemRemoteConfig>(config => config with { EnableAimingMeterZoomIn = isZoomedIn });
        duel.Game.Get<RemoteConfigsManager>().Change<AimingRemoteConfig>(static config => config with { IsEnabled = true });
        var guide = duel.Player.Components.Get<AimGuides>()!.SkipTutorialGuide!;
        duel.Game.Play(async () =>
        {
            var isHit = false;
            duel.PlayerController.Weapon!.AddAttribute<StaticsTag>(new HorizontalProjectileScatterAttribute(0));
            duel.PlayerController.Weapon!.OnShotEnded += shot => isHit = shot.IsHitDamageable;
            duel.PlayTurn(duel.Player).Forget();
            await Wait.Until(() => duel.PlayerController.IsCanControl);
            Assert.True(guide.IsRunning);
            duel.Game.Host.Pointers.Press(0, Finger);
            await Wait.Until(() => duel.PlayerController.IsReadyToShoot);
            await Wait.Seconds(0.1);
            await Wait.FrameEnd();
            Assert.True(duel.Player.Components.Get<TrajectoryLineHandler>()!.ActiveLine.Enabled);
            var line = duel.Player.Components.Get<TrajectoryLineHandler>()!.LastLine;
            Assert.True(Vector3.Distance(guide.Points[^1], line[^1]) < 0.1f, $"The guide leads to {guide.Points[^1]}, the aim to {line[^1]}.");
            duel.Game.Host.Pointers.Release(0, Finger);
            await Wait.Seconds(3);
            Assert.True(isHit);
        });
        Assert.Empty(duel.Game.Errors);
    }

    [Theory]
    [InlineData(0, 9, false)]
    [InlineData(0, 10, true)]
    [InlineData(1, 10, false)]
    public void Guide_line_helps_beginners_after_several_misses(int won, int shots, bool isHelped)
    {
        using Duel duel = new(gamesWon: won);
        duel.PlayerController.ShotsCount = shots;
        duel.Game.Play(async () =>
        {
            duel.PlayTurn(duel.Player).Forget();
            await Wait.Until(() => duel.PlayerController.IsCanControl);
            Assert.Equal(isHelped, duel.Player.Components.Get<AimGuides>()!.SkipTutorialGuide!.IsRunning);
        });
    }

    /// <param name="speed">Speed of the finger, in screen heights a second.</param>
    /// <param name="gain">The share of its movement that counts once the speed is constant.</param>
    [Theory]
    [InlineData(0.02f, 0.35f)]
    [InlineData(0.15f, 0.675f)]
    [InlineData(0.3f, 1)]
    public void Slow_drags_aim_more_precisely(float speed, float gain)
    {
        const float frame = 1 / 60f;
        SlowPrecision precision = new();
        var (travel, filtered) = (0f, 0f);
        for (var i = 0; i < 60; i++) filtered = precision.Filter(travel += speed * frame, 0.5f, frame, new());
        var next = precision.Filter(travel + speed * frame, 0.5f, frame, new());
        Assert.Equal(gain, (next - filtered) / (speed * frame), 0.01f);
    }

    [Theory]
    [InlineData(0.3f, 0.13, -21f)] // the movement of the last hundredths of a second is reverted
    [InlineData(6, 0.13, null)] // too little to count
    [InlineData(0.3f, 0.3, null)] // the mouse has rested there
    public void Flick_at_the_release_does_not_change_the_aim(float minAngle, double release, float? restored)
    {
        ReleaseJitterFilter filter = new();
        ReleaseJitterFilterRemoteConfig settings = new() { MinAngle = minAngle };
        foreach (var (time, pitch) in new[] { (0.0, -20f), (0.1, -21f), (0.12, -26f) }) filter.Record(time, new(pitch, 0, 0), settings.Window);
        Assert.Equal(restored, filter.FindSteadyAim(release, new(-26, 0, 0), settings)?.X);
    }
}
