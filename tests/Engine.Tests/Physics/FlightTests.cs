using System.Numerics;
using Farshot.Engine.Physics;
using Xunit;

namespace Farshot.Engine.Tests.Physics;

public class FlightTests
{
    [Fact]
    public void Both_solutions_of_a_shot_hit_the_target()
    {
        Random random = new(7);
        for (var shot = 0; shot < 2000; shot++)
        {
            Vector3 start = new(0, 1.5f, 0);
            Vector3 target = new(random.NextSingle() * 10 - 5, random.NextSingle() * 12 - 4, 20 + random.NextSingle() * 25);
            foreach (var isLob in new[] { false, true })
            {
                if (Flight.Towards(start, target, speed: 25, isLob) is not { } flight) continue;
                var passed = flight.PointAt(new Vector2(target.X, target.Z).Length())!.Value;
                Assert.True(Vector3.Distance(passed, target) < 0.001f, $"missed {target} by {Vector3.Distance(passed, target)}");
                Assert.Equal(25, flight.Velocity.Length(), 0.001f);
            }
        }
    }

    [Theory]
    [InlineData(80, 0)] // beyond the longest shot
    [InlineData(10, 40)] // higher than any shot climbs
    public void Target_out_of_range_has_no_angle(float distance, float height) => Assert.Null(Flight.Angles(distance, height, speed: 25));

    [Fact]
    public void Flight_uses_the_balanced_gravity()
    {
        Flight flight = new(new(1, 2, 3), new(0, 10, 20));
        Assert.Equal(2 + 10 * 2 - 9.81 * 0.505145 * 4, flight.At(2).Y, 0.0001);
        Assert.Equal(43, flight.At(2).Z);
    }
}
