using System.Numerics;
using Farshot.Engine.Animation;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;

namespace Farshot.Engine.Physics;

/// <summary>
/// Ragdoll definition of one limb: shape, mass and joint limits. Shapes are relative to the joint, whose y axis runs along the
/// limb. Limits are measured from the rest pose, in the axes of the figure: right, up, forward.
/// </summary>
/// <param name="Shares">A joint between this limb and the parent, which takes half of the bend.</param>
internal sealed record LimbPlan(HumanBone Bone, HumanBone? Above, float Mass, Func<Shape[]> Shapes, Action<LimbPlan.Bend>? Limit = null,
    HumanBone? Shares = null)
{
    public static readonly LimbPlan[] Human =
    [
        new(HumanBone.Hips, null, 17, () => [new BoxShape { Size = new(0.32f, 0.28f, 0.25f), Center = new(0, 0.06f, 0) }]),
        new(HumanBone.Chest, HumanBone.Hips, 21, () => [new BoxShape { Size = new(0.38f, 0.32f, 0.26f), Center = new(0, 0.13f, 0) }], Waist, HumanBone.Spine),
        new(HumanBone.Head, HumanBone.Chest, 5, () => [new SphereShape { Radius = 0.225f, Center = new(0, 0.22f, 0.02f) }], Neck, HumanBone.Neck),
        .. Side(-1, HumanBone.LeftUpperArm, HumanBone.LeftLowerArm, HumanBone.LeftUpperLeg, HumanBone.LeftLowerLeg),
        .. Side(1, HumanBone.RightUpperArm, HumanBone.RightLowerArm, HumanBone.RightUpperLeg, HumanBone.RightLowerLeg),
    ];

    private static LimbPlan[] Side(int side, HumanBone upperArm, HumanBone lowerArm, HumanBone upperLeg, HumanBone lowerLeg) =>
    [
        new(upperArm, HumanBone.Chest, 3, () => [Rod(0.055f, -0.03f, 0.24f)], bend => Shoulder(bend, side)),
        new(lowerArm, upperArm, 2.5f, () => [Rod(0.055f, -0.03f, 0.37f)], Elbow),
        new(upperLeg, HumanBone.Hips, 8, () => [Rod(0.085f, -0.05f, 0.33f)], bend => Hip(bend, side)),
        new(lowerLeg, upperLeg, 5, () => [Rod(0.08f, -0.02f, 0.36f), new BoxShape { Size = new(0.13f, 0.09f, 0.26f), Center = new(0, 0.345f, 0.07f) }], Knee),
    ];

    private static CapsuleShape Rod(float radius, float from, float to) => new() { Radius = radius, Height = to - from, Center = new(0, (from + to) / 2, 0) };

    private static void Waist(Bend bend)
    {
        bend.Cone(new(0, 0.95f, 0.3f), Vector3.UnitY, 40); // further forward than back
        bend.Twist(Vector3.UnitY, 35);
    }

    private static void Neck(Bend bend)
    {
        bend.Cone(Vector3.UnitY, Vector3.UnitY, 45);
        bend.Twist(Vector3.UnitY, 60);
    }

    private static void Shoulder(Bend bend, int side)
    {
        bend.Cone(new(0.65f * side, -0.45f, 0.6f), bend.Along, 95);
        bend.Twist(bend.Along, 80);
    }

    private static void Elbow(Bend bend) => bend.Hinge(Vector3.Cross(bend.Along, Vector3.UnitZ), -3, 145); // the hand comes forward

    private static void Hip(Bend bend, int side)
    {
        bend.Ellipse(new(0.12f * side, -0.8f, 0.6f), bend.Along, new(0, 0.6f, 0.8f), 65, 35);
        bend.Twist(bend.Along, 35);
    }

    private static void Knee(Bend bend) => bend.Hinge(Vector3.Cross(bend.Along, -Vector3.UnitZ), -3, 140); // the foot goes back

    /// <summary>Adds limits to a joint while both its limbs are in the rest pose.</summary>
    /// <param name="Along">The direction of the limb in that pose.</param>
    internal readonly record struct Bend(Jitter2.World Solver, RigidBody Above, RigidBody Limb, Vector3 Along, List<Constraint> Joints)
    {
        public void Cone(Vector3 above, Vector3 limb, float degrees) => Add<ConeLimit>().Initialize(above, limb, AngularLimit.FromDegree(0, degrees));

        public void Ellipse(Vector3 above, Vector3 limb, Vector3 wideWay, float wide, float narrow) =>
            Add<EllipticalConeLimit>().Initialize(above, limb, wideWay, AngularLimit.FromDegree(0, wide), AngularLimit.FromDegree(0, narrow));

        public void Twist(Vector3 axis, float degrees) => Add<TwistAngle>().Initialize(axis, axis, AngularLimit.FromDegree(-degrees, degrees));

        public void Hinge(Vector3 axis, float from, float to) => Add<HingeAngle>().Initialize(axis, AngularLimit.FromDegree(from, to));

        private T Add<T>() where T : Constraint, new()
        {
            var joint = Solver.CreateConstraint<T>(Above, Limb);
            Joints.Add(joint);
            return joint;
        }
    }
}
