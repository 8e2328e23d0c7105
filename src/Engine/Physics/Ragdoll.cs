using System.Numerics;
using Farshot.Engine.Animation;
using Farshot.Engine.Models;
using Jitter2.Dynamics.Constraints;

namespace Farshot.Engine.Physics;

/// <summary>
/// Ragdoll physics for the figure of its object. Its limbs follow the animation until <see cref="Fall"/>; then physics moves the
/// figure, whatever its animator plays, until <see cref="Recover"/>. Each limb is a <see cref="Body"/> on the figure's object
/// for that bone, so a hit leads to the bone and its attachments.
/// </summary>
public sealed class Ragdoll : Component
{
    private const float Tension = 40; // newton metres with which the limbs hold the initial pose
    private const float Slackness = 2;
    private const float TensionSeconds = 0.35f;
    private const float SettleAfter = 1.5f; // seconds after which twitching limbs are put to sleep
    private const float SleepAfter = 6;
    private const float FastestLimb = 8; // metres per second from a single impulse; the rest is passed to the parent limb
    private const float FastestSpin = 20;

    [Inject] private readonly PhysicsSpace space = null!;
    [Inject] private readonly FrameTime time = null!;

    private readonly List<Limb> limbs = [];
    private readonly List<Constraint> joints = [];
    private Figure figure = null!;
    private Place[] struck = [];
    private Pose rest = null!;
    private float fallen;
    private int drawnVersion;

    /// <summary>The body is moved by physics, not by the animation.</summary>
    public bool IsPhysical { get; private set; }

    /// <summary>The fallen body has come to rest.</summary>
    public bool IsAtRest => IsPhysical && limbs.TrueForAll(static limb => limb.Body.IsAsleep);

    /// <summary>From the hips outwards.</summary>
    public IReadOnlyList<Limb> Limbs => limbs;

    public Limb? Find(HumanBone bone) => limbs.Find(limb => limb.Bone == bone);

    protected override void OnCreate()
    {
        figure = Object.Require<Figure>();
        if (figure.Skeleton is not { } skeleton) throw new InvalidOperationException($"{figure} has no skeleton for its ragdoll.");
        rest = new(skeleton);
        foreach (var plan in LimbPlan.Human)
            if (figure.Bone(plan.Bone) is { } bone) limbs.Add(Attach(plan, bone, skeleton.Find(plan.Bone)));
    }

    protected override void OnDisable() => Recover();

    /// <summary>Hands the body over to physics, with its present pose and velocity.</summary>
    public void Fall()
    {
        if (IsPhysical || !IsRunning) return;
        space.BuildPending();
        figure.Pose!.Local.CopyTo(figure.Places);
        struck = figure.Places.ToArray();
        figure.IsLimp = true;
        (IsPhysical, fallen, drawnVersion) = (true, 0, -1);
        Join();
        foreach (var limb in limbs)
        {
            limb.Body.Motion = Motion.Dynamic;
            Slow(limb.Body);
        }
        Slacken();
        SetDamping(0.002f, 0.02f);
    }

    /// <summary>Hands the body back to the animation. <see cref="Animation.Figure.Settle"/> blends out of the fallen pose.</summary>
    public void Recover()
    {
        if (!IsPhysical) return;
        Draw();
        (IsPhysical, figure.IsLimp) = (false, false);
        foreach (var joint in joints) space.Destroy(joint);
        joints.Clear();
        foreach (var limb in limbs) limb.Body.Motion = Motion.Kinematic;
    }

    protected override void OnFixedUpdate()
    {
        if (!IsPhysical) return;
        var before = fallen;
        fallen += space.StepLength;
        if (before <= TensionSeconds) Slacken();
        if (before <= SettleAfter && fallen > SettleAfter) SetDamping(0.04f, 0.15f);
        if (fallen > SleepAfter && !IsAtRest && limbs.TrueForAll(static limb => limb.Body.Velocity.Length() < 0.3f)) space.PutToSleep(limbs[0].Body);
    }

    protected override void OnUpdate()
    {
        if (IsPhysical) Draw();
    }

    private void Slacken()
    {
        var left = Math.Clamp(1 - fallen / TensionSeconds, 0, 1);
        foreach (var limb in limbs)
            limb.Muscle?.MaximumTorque = Slackness + (Tension - Slackness) * left * left;
    }

    private void SetDamping(float way, float spin)
    {
        foreach (var limb in limbs) limb.Body.Rigid!.Damping = (way, spin);
    }

    /// <summary>Distributes an impulse: a light limb takes only a part and passes the rest to its parents, otherwise its joint would tear.</summary>
    internal static void Push(Limb limb, Vector3 impulse, Vector3? at)
    {
        for (var (place, left) = (limb, impulse); ; place = place.Above)
        {
            var body = place.Body;
            var most = place.Above is null ? float.MaxValue : body.Mass * FastestLimb;
            var part = left.Length() > most ? Vector3.Normalize(left) * most : left;
            if (at is { } point && place == limb) body.Rigid!.ApplyImpulse(part, point);
            else body.Rigid!.ApplyImpulse(part);
            Slow(body);
            left -= part;
            if (place.Above is null || left.Length() < 0.01f) return;
        }
    }

    private static void Slow(Body body)
    {
        var spin = body.Spin.Length();
        if (spin > FastestSpin) body.Spin *= FastestSpin / spin;
    }

    private Limb Attach(LimbPlan plan, SceneObject bone, int joint)
    {
        bone.Layer = Object.Layer;
        if (bone.Get<Body>() is not { } body)
        {
            body = bone.Add(new Body { Motion = Motion.Kinematic, Mass = plan.Mass, Friction = 0.6f });
            foreach (var shape in plan.Shapes()) bone.Add(shape);
        }
        return new(this, plan, joint, limbs.Find(limb => limb.Bone == plan.Above), body);
    }

    /// <summary>Creates the joints. Limits refer to the rest pose; everything else to the present one.</summary>
    private void Join()
    {
        foreach (var limb in limbs) limb.Body.Rigid!.Orientation = rest.InFigure(limb.Joint).Rotation;
        foreach (var limb in limbs)
        {
            if (limb.Above is not { } above) continue;
            var along = Vector3.Transform(Vector3.UnitY, limb.Body.Rigid!.Orientation);
            limb.Plan.Limit?.Invoke(new(space.Solver, above.Body.Rigid!, limb.Body.Rigid!, along, joints));
        }
        foreach (var limb in limbs) limb.Body.Align();
        foreach (var limb in limbs)
        {
            if (limb.Above is not { } above) continue;
            var socket = space.Solver.CreateConstraint<BallSocket>(above.Body.Rigid!, limb.Body.Rigid!);
            socket.Initialize(Pivot(limb));
            limb.Muscle = space.Solver.CreateConstraint<AngularServo>(above.Body.Rigid!, limb.Body.Rigid!);
            limb.Muscle.Initialize();
            joints.AddRange([socket, limb.Muscle]);
        }
    }

    /// <summary>The pivot of a limb: its joint, or half-way to the joint that shares the bend.</summary>
    private Vector3 Pivot(Limb limb)
    {
        var pose = figure.Pose!;
        var pivot = pose.InFigure(limb.Joint).Position;
        if (limb.Plan.Shares is { } sharing) pivot = (pivot + pose.InFigure(pose.Skeleton.Find(sharing)).Position) / 2;
        return Transform.ToWorldPoint(pivot);
    }

    /// <summary>Writes the limbs' rotations into the figure's pose. Positions are not copied: the lengths of the bones stay.</summary>
    private void Draw()
    {
        if (drawnVersion == Transform.Version && !limbs.Exists(static limb => limb.Body.HasMoved)) return;
        drawnVersion = Transform.Version;
        var toFigure = Quaternion.Conjugate(Transform.WorldRotation);
        foreach (var limb in limbs)
        {
            var (position, turn) = limb.Body.Between(time.BetweenSteps);
            turn = toFigure * turn;
            if (limb.Above is null) figure.Places[limb.Joint].Position = Transform.ToLocalPoint(position);
            if (limb.Plan.Shares is { } sharing) ShareBend(figure.Skeleton!.Find(sharing), limb.Joint, turn);
            figure.Places[limb.Joint].Rotation = Quaternion.Normalize(Quaternion.Conjugate(Above(limb.Joint)) * turn);
        }
    }

    /// <summary>Gives half of a limb's rotation since the fall to the joint above it, so that a back bends smoothly.</summary>
    private void ShareBend(int joint, int limb, Quaternion turn)
    {
        figure.Places[joint].Rotation = struck[joint].Rotation;
        var before = Above(limb) * struck[limb].Rotation;
        var half = Quaternion.Slerp(Quaternion.Identity, turn * Quaternion.Conjugate(before), 0.5f);
        var above = Above(joint);
        figure.Places[joint].Rotation = Quaternion.Normalize(Quaternion.Conjugate(above) * half * above * struck[joint].Rotation);
    }

    /// <summary>Rotation of a joint's parent, in the space of the figure.</summary>
    private Quaternion Above(int joint)
    {
        var turn = Quaternion.Identity;
        for (var above = figure.Skeleton!.Parents[joint]; above >= 0; above = figure.Skeleton.Parents[above]) turn = figure.Places[above].Rotation * turn;
        return turn;
    }
}
