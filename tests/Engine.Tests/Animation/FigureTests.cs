using System.Numerics;
using Farshot.Engine.Animation;
using Farshot.Engine.Models;
using Xunit;

namespace Farshot.Engine.Tests.Animation;

public sealed class FigureTests : IDisposable
{
    private static readonly Skeleton Fighter = ModelImporter.Load(RepositoryFiles.Path("assets/models/clips.glb")).Skeleton!;

    private readonly HeadlessGame game = new();
    private readonly Figure figure = new() { Skeleton = Fighter };
    private readonly SceneObject scene = new("Scene");
    private readonly SceneObject fighter = new("Fighter") { Transform = { Position = new(3, 1, -2), Rotation = Turn.ByAngles(0, 130) } };

    public FigureTests()
    {
        game.Host.Install();
        fighter.Add(figure);
        scene.Children.Add(fighter);
    }

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    [Fact]
    public void Aim_constraint_follows_its_target_up_to_the_angle_limit()
    {
        SceneObject bird = new("Bird");
        AimConstraint look = new() { Chain = [HumanBone.Neck, HumanBone.Head], Target = bird, FacesTarget = true, MostAngle = 70 };
        fighter.Add(look);
        fighter.Children.Add(bird);
        game.World.Open(scene);
        var head = Fighter.Find(HumanBone.Head);
        Assert.Equal(40, AngleTo(new(40, 0)), 1.5);
        Assert.Equal(70, AngleTo(new(150, 0)), 1.5);

        float AngleTo(Vector2 yaw)
        {
            bird.Transform.Position = new Vector3(0, 1.45f, 0) + Vector3.Transform(new(0, 0, 10), Turn.ByAngles(yaw.Y, yaw.X));
            game.Step();
            var turned = figure.Pose!.InFigure(head).Rotation * Quaternion.Conjugate(new Pose(Fighter).InFigure(head).Rotation);
            return Turn.AnglesOf(turned).Y;
        }
    }

    [Fact]
    public void Ragdoll_stays_in_place_while_its_object_moves()
    {
        game.World.Open(scene);
        figure.Places[0] = new(new(0.5f, 0.2f, 1), Turn.ByAngles(80, 10)); // lying in front of the figure's feet
        game.Step();
        var head = figure.Bone(HumanBone.Head)!.Transform;
        var (place, turn) = (head.WorldPosition, head.WorldRotation);
        figure.MoveUnderPose(new(4, 0.5f, -1), Turn.ByAngles(0, -60));
        Assert.Equal(new(4, 0.5f, -1), fighter.Transform.WorldPosition);
        Assert.Equal(0, Vector3.Distance(place, head.WorldPosition), 0.0001);
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(turn, head.WorldRotation)), 0.0001);
    }

    [Fact]
    public void A_weapon_in_a_limp_hand_turns_away_from_the_head()
    {
        SceneObject held = new("Bow") { Components = { new Socket { Joint = "prop.L", IsLong = true } } };
        fighter.Children.Add(held);
        game.World.Open(scene);
        var head = Fighter.Find(HumanBone.Head);
        var grip = held.Transform;
        Vector3 centre = new(0, 0.24f, 0.02f);
        var neck = figure.Pose!.InFigure(Fighter.Parents[head]);
        var joint = grip.Position + Vector3.Transform(new(0.05f, 0.4f, 0), grip.Rotation) - Vector3.Transform(centre, figure.Pose.InFigure(head).Rotation);
        figure.Places[head].Position = Vector3.Transform(joint - neck.Position, Quaternion.Conjugate(neck.Rotation));
        game.Step(30);
        Assert.True(DistanceToHead() < 0.2f); // an animation decides for itself
        figure.IsLimp = true;
        game.Step(30);
        Assert.True(DistanceToHead() > 0.3f);

        float DistanceToHead()
        {
            var place = figure.Pose!.InFigure(head);
            var way = place.Position + Vector3.Transform(centre, place.Rotation) - grip.Position;
            return Vector3.Cross(way, Vector3.Transform(Vector3.UnitY, grip.Rotation)).Length();
        }
    }
}
