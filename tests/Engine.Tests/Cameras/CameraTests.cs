using System.Numerics;
using Farshot.Engine.Cameras;
using Xunit;

namespace Farshot.Engine.Tests.Cameras;

public class CameraTests
{
    [Fact]
    public void Picture_points_and_rays_convert_both_ways()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        Camera camera = new();
        game.World.Open(new("Scene") { Components = { camera }, Transform = { Position = new(2, 5, -3), Rotation = Turn.ByAngles(20, 35) } });

        var right = camera.Transform.ToWorldPoint(new(1, 1, 8)); // to the right, above the middle, 8 m ahead
        var seen = camera.ToPicture(right);
        Assert.True(seen.X > 540 && seen.Y < 960, $"seen at {seen}");
        Assert.Equal(8, seen.Z, 0.001);
        Assert.Equal(0, Vector3.Distance(right, camera.FromPicture(new(seen.X, seen.Y), seen.Z)), 0.001);
        var (origin, direction) = camera.RayThrough(new(seen.X, seen.Y));
        Assert.Equal(0, Vector3.Cross(right - origin, direction).Length(), 0.001);

        var top = camera.ToPicture(camera.FromPicture(new(540, 0), 10));
        Assert.Equal(0, top.Y, 0.01);
        camera.Target = new(200, 100);
        var middle = camera.ToPicture(camera.Transform.ToWorldPoint(new(0, 0, 4)));
        Assert.Equal(0, Vector3.Distance(new(100, 50, 4), middle), 0.001);
    }
}
