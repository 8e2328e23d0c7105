using System.Numerics;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Weapons;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class BowTests
{
    [Fact]
    public void Bow_string_follows_the_hand_until_the_release()
    {
        using ShootingRange range = new();
        var bow = range.Weapon.Object.GetInTree<BowString>()!;
        var figure = bow.Object.Require<Figure>();
        var atRest = Limb();

        bow.DrawPoint = bow.RestPoint + new Vector3(0.02f, 0.05f, -0.4f);
        bow.DrawForce = 1.5f;
        range.Game.Step();
        Assert.Equal(0, Vector3.Distance(bow.DrawPoint, String()), 1e-4f);
        Assert.True(Limb() < atRest - 0.05f, "The limbs do not bend.");

        bow.DrawForce = 0;
        range.Game.Step(60);
        Assert.Equal(0, Vector3.Distance(bow.RestPoint, String()), 1e-4f);
        Assert.Equal(atRest, Limb(), 1e-4f);

        Vector3 String() => bow.Transform.ToWorldPoint(figure.Pose!.InFigure(figure.Skeleton!.Require("nock")).Position);
        float Limb() => Vector3.Transform(Vector3.UnitY, figure.Pose!.InFigure(figure.Skeleton!.Require("limb_top")).Rotation).Z;
    }
}
