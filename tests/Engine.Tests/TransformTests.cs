using System.Numerics;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Xunit;

namespace Farshot.Engine.Tests;

public class TransformTests
{
    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, found {actual}");

    [Fact]
    public void Child_follows_its_parent_and_keeps_its_world_position_when_moved_to_another()
    {
        SceneObject hand = new("hand") { Transform = { Position = new(1, 0, 0) } };
        SceneObject fighter = new("fighter") { Children = { hand } };
        AssertNear(new(1, 0, 0), hand.Transform.WorldPosition);
        fighter.Transform.Position = new(0, 5, 0);
        fighter.Transform.Rotation = Turn.ByAngles(0, 90);
        AssertNear(new(0, 5, -1), hand.Transform.WorldPosition); // its right side now points backwards

        SceneObject ground = new("ground") { Transform = { Position = new(7, 0, 0), Scale = new(2) } };
        hand.MoveTo(ground);
        AssertNear(new(0, 5, -1), hand.Transform.WorldPosition);
        AssertNear(Vector3.One, hand.Transform.WorldScale);
        hand.MoveTo(fighter, keepWorldPlace: false);
        AssertNear(fighter.Transform.ToWorldPoint(hand.Transform.Position), hand.Transform.WorldPosition);
    }

    [Theory]
    [InlineData(30, 0, 0)]
    [InlineData(-20, 140, 10)]
    [InlineData(90, 30, 0)]
    [InlineData(-90, -60, 0)]
    public void Angles_survive_conversion_to_a_rotation_and_back(float pitch, float yaw, float roll) =>
        AssertNear(new(pitch, yaw, roll), Turn.AnglesOf(Turn.ByAngles(pitch, yaw, roll)));

    [Fact]
    public void LookAt_turns_forward_to_the_target_and_positive_pitch_looks_down()
    {
        SceneObject archer = new("archer") { Transform = { Position = new(1, 2, 3) } };
        archer.Transform.LookAt(new(5, -1, 9));
        AssertNear(Vector3.Normalize(new(4, -3, 6)), archer.Transform.Forward);
        Assert.Equal(0, archer.Transform.Right.Y, 4);
        Assert.True(Vector3.Transform(Vector3.UnitZ, Turn.ByAngles(30, 0)).Y < 0);
    }

    [Fact]
    public void Bounds_of_a_tree_are_in_the_space_of_its_root()
    {
        MeshData flag = new("flag", [Corner(0, 0), Corner(1, 0), Corner(0, 2)], [0, 1, 2]);
        SceneObject mast = new("mast")
        {
            Transform = { Position = new(10, 0, 0), Rotation = Turn.ByAngles(0, 90) },
            Children = { new("flag") { Transform = { Position = new(0, 0, 3) }, Components = { new MeshRenderer { Meshes = [flag] } } } },
        };
        var box = mast.GetRendererBounds();
        AssertNear(new(-0.5f), box.Min);
        AssertNear(new(1, 2, 3), box.Max);

        static Vertex Corner(float x, float y) => new(new(x, y, 0), Vector3.UnitZ, Vector4.One);
    }
}
