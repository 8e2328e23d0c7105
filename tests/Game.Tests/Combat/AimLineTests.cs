using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class AimLineTests
{
    /// <summary>Aims at the fighter of the shooting range.</summary>
    private sealed class Archer : AttributableScenelet, ICharacter, IAimer
    {
        public SceneObject RootObject => Object;
        public ICharacter? Target { get; set; }
    }

    private static TrajectoryRenderer AddAim(ShootingRange range, out Archer archer)
    {
        archer = new() { Target = range.Target };
        var aim = AimTemplates.Build();
        range.Scene.Children.Add(new("Archer") { Components = { archer }, Children = { aim } });
        range.Aim(12);
        return aim.Require<TrajectoryRenderer>();
    }

    [Fact]
    public void Last_aim_line_is_shown_again_until_the_archer_walks()
    {
        using ShootingRange range = new();
        var sight = AddAim(range, out var archer);
        var (line, saved) = (sight.Line!.LegacyLine, sight.Saved!.SavedLine);
        sight.CalculateTrajectory(range.Weapon, 25);
        sight.ShowTrajectory();
        Assert.True(line.Enabled);
        Vector3[] aimed = [.. line.Points];
        Assert.Equal(range.Weapon.ShootPoint!.WorldPosition, aimed[0]);

        sight.ClearTrajectory(); // a shot does the same before the line is kept
        sight.HideTrajectory();
        sight.SaveTrajectory(range.Weapon, 25, range.Weapon.ShootPoint.Forward);
        archer.Transform.Position += Vector3.UnitX * 2;
        sight.ShowSavedTrajectory();
        Assert.True(saved.Enabled);
        Assert.Equal([.. aimed.Select(static point => point + Vector3.UnitX * 2)], saved.Points.ToArray());

        sight.NotifyMovementOccurred();
        sight.ShowSavedTrajectory();
        Assert.False(saved.Enabled);
        Assert.Empty(range.Game.Errors);
    }

    [Theory]
    [InlineData(5, 10, true, false)] // too low: it ends in the lawn
    [InlineData(22, -5, true, true)] // too high: over the opponent into the lake
    [InlineData(22, 10, true, true)] // into the abyss
    [InlineData(ShootingRange.IntoTheBody, 0, false, false)] // a marker would cover the opponent
    public void Last_trajectory_shows_where_the_arrow_landed_and_whether_it_passed_the_opponent(float elevation, float yaw, bool isMarked, bool hasPassed)
    {
        using ShootingRange range = new(settings: "{EnableLastShotFullTrajectory: true}");
        var sight = AddAim(range, out var archer);
        DamageReceiver arm = new();
        arm.EnableColliders(false); // as in every shot
        SceneObject limb = new("Arm") { Layer = range.Game.Host.Layers[LayerNames.Ragdoll], Components = { arm, new CapsuleShape { Radius = 0.2f, Height = 3.2f } } };
        limb.Transform.Position = new(0, 0, 0.5f);
        range.Game.Loop.Enter(() => archer.Object.Children.Add(limb));
        range.Game.Step();
        sight.CalculateTrajectory(range.Weapon, 25);
        var shot = range.Shoot(elevation, yaw);
        Vector3 landing = default;
        shot.OnHit += arrow => sight.ApplyActualLandingPoint(landing = arrow.LastImpactPoint, arrow.LastImpactNormal);
        sight.SaveTrajectory(range.Weapon, 25, shot.ShootDirection);
        range.Game.Step(240);
        sight.ShowSavedTrajectory();
        var saved = sight.Saved!;
        Vector3[] points = [.. saved.SavedLine.Points];
        Assert.Equal((range.Weapon.ShootPoint!.WorldPosition, landing), (points[0], points[^1]));
        Assert.True(points.Zip(points.Skip(1)).All(static pair => pair.First.Z < pair.Second.Z), "The line turns back.");
        Assert.Equal((isMarked, hasPassed), (saved.LandingMarker!.Decal.Enabled, saved.PassMarker!.Decal.Enabled));
        if (isMarked) Assert.Equal(landing, saved.LandingMarker.Transform.WorldPosition, (a, b) => Vector3.Distance(a, b) < 0.05f);
        if (hasPassed) Assert.InRange(saved.PassMarker.Transform.WorldPosition.Y, 2, 10); // above the opponent's head

        sight.HideSavedTrajectory();
        Assert.False(saved.LandingMarker.Decal.Enabled || saved.PassMarker.Decal.Enabled);
    }

    [Theory]
    [InlineData(false, 0.5f)]
    [InlineData(true, 0.505145f)] // like the projectile
    public void Plain_aim_line_falls_by_gravity(bool isZoomedIn, float fall)
    {
        using ShootingRange range = new();
        range.Game.Get<RemoteConfigsManager>().Change<AimingSystemRemoteConfig>(config => config with { EnableAimingMeterZoomIn = isZoomedIn });
        var sight = AddAim(range, out _);
        sight.CalculateTrajectory(range.Weapon, 25);
        var points = sight.Line!.ActiveLine.Points;
        var time = (points.Length - 1) * (float)FrameTime.FixedDelta;
        var straight = points[0] + range.Weapon.ShootPoint!.Forward * 25 * time;
        Assert.Equal(fall * 9.81f * time * time, straight.Y - points[^1].Y, 0.0005f);
    }

    [Fact]
    public void Target_marker_fades_under_the_aim_line()
    {
        using ShootingRange range = new(aiming: "{IsEnabled: true, Version: '1.0.0.0', JsonText: {}}");
        var sight = AddAim(range, out _);
        var marker = EnemyIndicatorView.Build();
        marker.Active = true;
        range.Target.Object.Children.Add(marker);
        range.Scene.Children.Add(new("Camera") { Components = { new Camera() }, Transform = { Position = new(0, 2, -4) } });
        Aim();
        marker.Transform.WorldPosition = sight.Line!.LegacyLine.Points[^1];
        Aim();
        Assert.Equal(0.25f, Alpha(), 1e-4f);
        marker.Transform.WorldPosition += Vector3.UnitX * 5;
        Aim();
        Assert.Equal(1, Alpha());

        float Alpha() => marker.Require<EnemyIndicatorView>().Renderer.Tint.A;

        void Aim()
        {
            for (var i = 0; i < 10; i++) sight.CalculateTrajectory(range.Weapon, 25);
        }
    }
}
