using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Aiming;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class AimingTests
{
    [Fact]
    public void Baked_angle_table_matches_the_current_flight()
    {
        BakedTrajectory table = new();
        RandomSource random = new(5);
        for (var i = 0; i < 1000; i++)
        {
            var (distance, height, speed) = (random.Range(3f, 45f), random.Range(-8f, 5f), random.Range(23f, 31f)); // from an axe to a bow
            var angle = table.GetAngle(distance, height, speed)!.Value * MathF.PI / 180;
            Flight shot = new(default, new Vector3(0, MathF.Sin(angle), MathF.Cos(angle)) * speed);
            Assert.InRange(shot.PointAt(distance)!.Value.Y, height - 0.05f, height + 0.05f);
        }
        Assert.Equal(table.GetAngle(1000, 100), table.GetAngle(2000, 200)); // beyond the table its edge counts

        var baked = Path.GetTempFileName();
        BakedTrajectoryData.Bake(ShootingConstants.ShootingSpeed).SaveAsFile(baked);
        var committed = File.ReadAllBytes(AssetFolder.PathOf($"data/{BakedTrajectory.DefaultFileName}"));
        Assert.True(committed.SequenceEqual(File.ReadAllBytes(baked)), "Run art/build trajectory.");
        File.Delete(baked);
    }

    [Theory]
    [InlineData(8, -1)] // too low: the tip points left
    [InlineData(14.5f, 0)]
    [InlineData(22, 1)]
    public void Aim_line_matches_the_flight_and_shows_how_the_last_shot_missed(float elevation, int side)
    {
        const float distance = 30;
        Vector3 target = new(0, -1.4f, distance);
        AimingRemoteConfig settings = new();
        Flight shot = new(default, Vector3.Transform(new(0, 0, 25), Turn.ByAngles(-elevation, 0)));
        var end = AimLineShaper.GetEndTime(shot.Velocity, settings.Line);
        Vector3[] line = [.. Enumerable.Range(0, 40).Select(i => shot.At(end * i / 39))];

        AimLineShaper.ApplyDrop(line, shot.Velocity, Vector3.UnitZ, distance);
        var (before, tip) = (line[36], line[37]);
        var drawnOn = tip.Y + (tip.Y - before.Y) / (tip.Z - before.Z) * (distance - tip.Z);
        Assert.Equal(shot.PointAt(distance)!.Value.Y, drawnOn, 0.05f);

        var shift = AimLineShaper.GetHintShift(shot.Velocity, Vector3.UnitZ, distance, target.Y, line[^1].Z, settings.Hint);
        AimLineShaper.ApplyHint(line, Vector3.UnitZ, line[^1].Z, shift);
        Assert.Equal(side, MathF.Abs(line[^1].X) < 0.1f ? 0 : MathF.Sign(line[^1].X));
        Assert.Equal(0, line[0].X);
    }
}
