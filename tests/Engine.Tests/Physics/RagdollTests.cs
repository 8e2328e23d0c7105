/*
 * Checks how a figure passes between animation and physics: that it falls in one piece, blends
 * back, reports the limb that was hit and repeats a fall exactly. Each test has its own stage with
 * a ground. PutFighter adds a figure that Acting poses from a clip until its ragdoll becomes
 * physical; the tests then call Fall, push a limb, run the stage and look at where the limbs are.
 */
using System.Numerics;
using Farshot.Engine.Animation;
using Farshot.Engine.Models;
using Farshot.Engine.Physics;
using Xunit;

namespace Farshot.Engine.Tests.Physics;

public sealed class RagdollTests : IDisposable
{
    /// <summary>
    /// Loaded once and shared by the tests; a fighter takes only its skeleton and a clip from it.
    /// </summary>
    private static readonly Model Rig = ModelImporter.Load(RepositoryFiles.Path("assets/models/clips.glb"));

    private readonly PhysicsStage stage = new();

    public RagdollTests() => stage.PutGround();

    public void Dispose()
    {
        // An error logged by the game fails the test even if its own assertions passed.
        Assert.Empty(stage.Game.Errors);
        stage.Dispose();
    }

    /// <summary>Plays a clip on the figure until it falls.</summary>
    private sealed class Acting(Clip clip, float time) : Component
    {
        private float time = time;

        protected override void OnUpdate()
        {
            // Once the ragdoll is physical the clip must stop writing to the bones, or it would
            // compete with the fall.
            if (Object.Require<Ragdoll>().IsPhysical) return;
            time += (float)FrameTime.FixedDelta;
            // The remainder loops the clip: in a clip of 2 seconds, 2.5 samples the pose at 0.5.
            clip.Sample(time % clip.Seconds, Object.Require<Figure>().Places);
        }
    }

    private Ragdoll PutFighter(Vector3 at, string clip = "idle", float time = 0, float yaw = 0)
    {
        Ragdoll ragdoll = new();
        var fighter = stage.Put("Fighter", at, new Figure { Skeleton = Rig.Skeleton }, new Acting(Rig.Clips[clip], time), ragdoll);
        fighter.Transform.Rotation = Turn.ByAngles(0, yaw);
        // A few steps let the clip pose the figure and the limb bodies take up that pose before
        // the test acts on them.
        stage.Run(0.06);
        return ragdoll;
    }

    [Fact]
    public void Ragdoll_falls_in_one_piece_and_comes_to_rest()
    {
        Random random = new(11);
        foreach (var clip in new[] { "bow_hold", "axe_throw", "spear_throw", "run", "jump_air", "getup_back", "crouch", "idle" })
        {
            var ragdoll = PutFighter(default, clip, random.NextSingle(), random.NextSingle() * 360);
            ragdoll.Fall();
            var struck = ragdoll.Limbs[random.Next(ragdoll.Limbs.Count)].Body;
            // The vertical part is never negative, so the blow goes sideways or upwards and does
            // not press the limb into the ground.
            var direction = Vector3.Normalize(new(random.NextSingle() - 0.5f, random.NextSingle() / 2, random.NextSingle() - 0.5f));
            struck.Push(direction * 100, struck.Transform.WorldPosition);
            for (var step = 0; step < 400; step++)
            {
                stage.Game.Step();
                // Checked after every step, because a joint that throws the limbs apart for a
                // moment could look calm again at the end.
                Assert.All(ragdoll.Limbs, limb => Assert.InRange(limb.Body.Velocity.Length(), 0, 20));
            }
            Assert.True(ragdoll.IsAtRest, $"{clip} still moves after 8 seconds");
            foreach (var limb in ragdoll.Limbs)
            {
                var drawn = limb.Body.Transform.WorldPosition;
                Assert.InRange(drawn.Y, -0.02f, 0.6f);
                // The ray starts 3 above the limb and ends 1 below its position. The filter passes
                // over other limbs lying on top, so a miss means that the shape is not where the
                // limb is drawn.
                var seen = stage.Space.Raycast(drawn + new Vector3(0, 3, 0), -Vector3.UnitY, 4, where: shape => shape.Object == limb.Body.Object);
                Assert.True(seen is not null, $"{clip}: the {limb.Bone} is drawn beside where it is struck");
            }
            // The next clip starts at the same spot, which must be empty by then.
            ragdoll.Object.Destroy();
        }
    }

    [Fact]
    public void Ragdoll_blends_back_into_the_animation_at_any_moment()
    {
        var ragdoll = PutFighter(new(2, 0, 1), "bow_hold", yaw: 70);
        var figure = ragdoll.Object.Require<Figure>();
        for (var round = 1; round <= 20; round++)
        {
            ragdoll.Fall();
            ragdoll.Find(HumanBone.Chest)!.Body.Push(new(0, 10, 60));
            // The fall lasts from 0.1 to 2 seconds, so recovery is tried in mid-air as well as on
            // the ground.
            stage.Run(round * 0.1);
            var fallen = ragdoll.Limbs.Select(limb => limb.Body.Transform.WorldPosition).ToArray();
            ragdoll.Recover();
            // Recovering must not move the figure by itself: the hips, which are the first limb,
            // stay where they fell until time passes.
            Assert.Equal(0, Vector3.Distance(fallen[0], figure.Bone(HumanBone.Hips)!.Transform.WorldPosition), 0.001);
            figure.Settle(0.3f);
            stage.Run(0.5);
            foreach (var limb in ragdoll.Limbs)
            {
                // The limb bodies must be calm and in place again, since the next round lets the
                // same ragdoll fall once more.
                Assert.InRange(limb.Body.Velocity.Length(), 0, 0.5f);
                var seen = stage.Space.Raycast(limb.Body.Transform.WorldPosition + new Vector3(0, 0, 2), -Vector3.UnitZ, 4,
                    where: shape => shape.Object == limb.Body.Object);
                Assert.NotNull(seen);
            }
        }
    }

    [Fact]
    public void Hit_reports_the_limb_or_a_hit_zone_in_front_of_it()
    {
        stage.Run(0.02);
        // Counted with only the ground present, so the comparison at the end shows that the limbs
        // and the visor left no body behind.
        var before = stage.Space.BodyCount;
        var ragdoll = PutFighter(default);
        var head = ragdoll.Find(HumanBone.Head)!.Body.Object;
        Assert.Equal(HumanBone.Head, Hit()!.Value.Body!.Limb!.Bone);
        SceneObject visor = new("Visor")
        {
            Components = { new Body { Motion = Motion.Kinematic }, new SphereShape { Radius = 0.26f, Center = new(0, 0.22f, 0.02f) } },
        };
        head.Children.Add(visor);
        stage.Run(0.1);
        // The sphere reaches to 0.28 in front of the head, so the same cast now meets it first.
        // The hit names the visor as its object, but still the head as its limb.
        Assert.Same(visor, Hit()!.Value.Object);
        Assert.Equal(HumanBone.Head, Hit()!.Value.Body!.Limb!.Bone);
        ragdoll.Fall();
        visor.Require<Body>().Push(new(0, 0, -60)); // applied to the head; the zone does not keep the head from falling
        stage.Run(2);
        Assert.True(head.Transform.WorldPosition.Y < 0.5f);
        Assert.Equal(0, Vector3.Distance(head.Transform.WorldPosition, visor.Transform.WorldPosition), 0.001);
        ragdoll.Object.Destroy();
        stage.Run(0.1);
        Assert.Equal(before, stage.Space.BodyCount);

        // Follows the head: the cast starts 2 in front of it and ends above its origin, at a
        // height of 0.2.
        Hit? Hit() => stage.Game.Get<ProjectileSweep>()
            .Cast(head.Transform.WorldPosition + new Vector3(0, 0.2f, 2), head.Transform.WorldPosition + new Vector3(0, 0.2f, 0));
    }

    [Fact]
    public void Same_impulses_give_the_same_fall()
    {
        // Compares positions exactly, without a tolerance, so a change in the order of calculation
        // is enough to fail.
        Assert.Equal(Fight(), Fight());

        static Vector3[] Fight()
        {
            using RagdollTests test = new();
            // The crates of 0.5 form a leaning stack, each 0.1 further along X, on the side
            // towards which the head is pushed.
            for (var i = 0; i < 6; i++) test.stage.PutCrate(new(0.1f * i, 0.3f + i * 0.5f, -1.2f));
            var ragdoll = test.PutFighter(default, "spear_throw", 0.2f);
            ragdoll.Fall();
            ragdoll.Find(HumanBone.Head)!.Body.Push(new(4, 10, -90));
            test.stage.Run(4);
            return [.. test.stage.Game.World.GetAll<Body>().Select(body => body.Transform.WorldPosition)];
        }
    }
}
