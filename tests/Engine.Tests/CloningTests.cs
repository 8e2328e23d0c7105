using Xunit;

namespace Farshot.Engine.Tests;

public class CloningTests
{
    private sealed class Bow : Component
    {
        public SceneObject? Hand { get; set; }
        public Probe? Sight { get; set; }
        public SceneObject? Outside { get; set; }
        public float Power { get; set; } = 1;
        public List<SceneObject> Arrows { get; set; } = [];
        public IReadOnlyList<SceneObject> Grips { get; set; } = [];
        public Func<float>? Strength { get; set; }
        public int Shots { get; private set; }

        public float TwicePower() => Power * 2;
        public void Shoot() => Shots++;
    }

    [Fact]
    public void Clone_copies_authored_data_and_refers_to_itself()
    {
        SceneObject hand = new("hand");
        SceneObject outside = new("outside");
        Probe sight = new();
        Bow bow = new() { Hand = hand, Sight = sight, Outside = outside, Power = 7, Arrows = { hand, outside }, Grips = [hand, outside] };
        bow.Strength = bow.TwicePower;
        bow.Shoot();
        hand.Components.Add(sight);
        SceneObject fighter = new("fighter") { Transform = { Position = new(1, 2, 3) }, Components = { bow }, Children = { hand } };

        var copy = fighter.Clone();
        var copiedBow = copy.Require<Bow>();
        Assert.Equal(7, copiedBow.Power);
        Assert.Equal(new(1, 2, 3), copy.Transform.Position);
        Assert.Same(copy.Children[0], copiedBow.Hand);
        Assert.Same(copy.Children[0].Get<Probe>(), copiedBow.Sight);
        Assert.Same(outside, copiedBow.Outside);
        Assert.Equal([copy.Children[0], outside], copiedBow.Arrows);
        Assert.Equal([copy.Children[0], outside], copiedBow.Grips);
        Assert.Equal(0, copiedBow.Shots);
        copiedBow.Power = 1;
        Assert.Equal(2, copiedBow.Strength!());
        Assert.Equal(7, bow.Power);
    }

    [Fact]
    public void Handler_with_captured_variables_cannot_be_cloned()
    {
        var captured = 3f;
        SceneObject fighter = new("fighter") { Components = { new Bow { Strength = () => captured } } };
        Assert.Contains("captures variables", Assert.Throws<InvalidOperationException>(() => fighter.Clone()).Message);
    }
}
