using System.Numerics;
using Farshot.Engine.Models;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Farshot.Engine.Physics;

/// <summary>A rigid body. Its shapes are on the same object or below.</summary>
public sealed class Body : Solid
{
    private const float Leap = 1; // metres in one step: a teleport, not a movement

    private Place shown;
    private bool isShownBetween;

    public Motion Motion
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Rigid is not null) RequireVolume();
            Refit();
            Rigid?.MotionType = MotionType;
            if (value is Motion.Kinematic) Halt();
        }
    } = Motion.Dynamic;

    /// <summary>In kilograms.</summary>
    public float Mass { get; set { field = value; Refit(); } } = 1;

    /// <summary>Friction coefficient from 0, like ice, to 1, like rubber on stone.</summary>
    public float Friction { get; set { field = value; Refit(); } } = 0.5f;

    /// <summary>Restitution from 0, like a sack, to 1, like a rubber ball.</summary>
    public float Bounce { get; set { field = value; Refit(); } }

    /// <summary>In metres per second.</summary>
    [NotAuthored]
    public Vector3 Velocity
    {
        get => Rigid?.Velocity ?? default;
        set { if (IsFree) Ready!.Velocity = value; }
    }

    /// <summary>Rotation about the axes of the world, in radians per second.</summary>
    [NotAuthored]
    public Vector3 Spin
    {
        get => Rigid?.AngularVelocity ?? default;
        set { if (IsFree) Ready!.AngularVelocity = value; }
    }

    /// <summary>The solver has deactivated the body until something touches it.</summary>
    public bool IsAsleep => Rigid is not { IsActive: true };

    internal override MotionType MotionType => Motion switch
    {
        Motion.Static => MotionType.Static,
        Motion.Kinematic => MotionType.Kinematic,
        _ => MotionType.Dynamic,
    };

    /// <summary>The ragdoll limb that the body is, or to which it belongs as an additional hit zone.</summary>
    public Limb? Limb { get; internal set; }

    /// <summary>Animated limbs and hit zones collide with nothing: feet must not kick away the crate that they stand on.</summary>
    internal bool PassesThrough => Limb is { } limb && (limb.Body != this || Motion is not Motion.Dynamic);

    /// <summary>The solver's placement before the last step.</summary>
    internal Place Previous { get; private set; }

    /// <summary>Whether the last step moved or turned the body.</summary>
    internal bool HasMoved { get; private set; }

    internal Place Now => new(Rigid!.Position, Rigid.Orientation);

    /// <summary>Bounding radius about the centre of mass.</summary>
    internal float Reach { get; private set; }

    private bool IsFree => Motion is Motion.Dynamic && Ready is not null;

    /// <summary>The solver's body; built now when it is needed before the next step.</summary>
    private RigidBody? Ready
    {
        get
        {
            if (IsRunning) space.BuildPending();
            return Rigid;
        }
    }

    /// <summary>Applies an impulse, in newton seconds, at a world point or at the centre of mass. Only dynamic bodies react.</summary>
    public void Push(Vector3 impulse, Vector3? at = null)
    {
        if (Limb is { Ragdoll.IsPhysical: true }) Ragdoll.Push(Limb, impulse, at);
        else if (!IsFree) return;
        else if (at is { } point) Rigid!.ApplyImpulse(impulse, point);
        else Rigid!.ApplyImpulse(impulse);
    }

    protected override void OnEnable()
    {
        if (Limb?.Body != this) Limb = Motion is Motion.Kinematic ? Object.Parent?.GetInParents<Body>()?.Limb : null;
        base.OnEnable();
    }

    /// <summary>Moves the solver's body to its object at once. Keeps the velocity.</summary>
    internal void Align() => Put(ReadStand());

    internal override void BeforeStep()
    {
        if (Rigid is not { } rigid) return;
        if (Motion is Motion.Dynamic && Limb is null) HeedMoves();
        Previous = Now;
        if (Motion is Motion.Kinematic) Follow(rigid);
        if (Motion is Motion.Static) base.BeforeStep();
    }

    internal void AfterStep()
    {
        if (Rigid is null || Motion is Motion.Static) return;
        var now = Now;
        HasMoved = Previous.Position != now.Position || Previous.Rotation != now.Rotation;
        if (Motion is Motion.Dynamic && Limb is null && (HasMoved || isShownBetween)) ShowAt(1);
    }

    /// <summary>Interpolates the drawn placement between the last two steps, for smooth motion at any frame rate.</summary>
    internal void Interpolate(float part)
    {
        if (Rigid is null || Motion is not Motion.Dynamic || Limb is not null || !HasMoved) return;
        HeedMoves();
        ShowAt(part);
    }

    private protected override void Put(Place place)
    {
        base.Put(place);
        (Previous, shown, HasMoved) = (place, place, false);
    }

    private protected override void Fit(RigidBody rigid)
    {
        if (HasVolume) SetMass(rigid);
        Reach = rigid.Shapes.Max(part => Farthest(part.WorldBoundingBox, rigid.Position));
        rigid.Friction = Friction;
        rigid.Restitution = Bounce;
        rigid.EnableCcd = Motion is Motion.Dynamic; // otherwise small, fast bodies would fall through the ground, which has no thickness
        rigid.DeactivationTime = TimeSpan.FromSeconds(Motion is Motion.Static ? 0 : 1);
    }

    /// <summary>The object's interpolated placement between the last two steps.</summary>
    internal (Vector3 Position, Quaternion Rotation) Between(float part)
    {
        var place = PlaceBetween(part);
        return (place.Position - Vector3.Transform(Middle, place.Rotation), place.Rotation);
    }

    private Place PlaceBetween(float part)
    {
        var now = Now;
        return part < 1 ? new(Vector3.Lerp(Previous.Position, now.Position, part), Quaternion.Slerp(Previous.Rotation, now.Rotation, part)) : now;
    }

    private void ShowAt(float part)
    {
        isShownBetween = part < 1;
        Show(shown = PlaceBetween(part));
    }

    /// <summary>Raises the smallest moments of inertia: thin bodies would start to spin about their own axis at the slightest touch.</summary>
    private void SetMass(RigidBody rigid)
    {
        rigid.SetMassInertia(Mass);
        JSymmetricMatrix.Inverse(rigid.InverseInertia, out var inertia);
        var least = MathF.Max(inertia.M11, MathF.Max(inertia.M22, inertia.M33)) / 2;
        (inertia.M11, inertia.M22, inertia.M33) = (MathF.Max(inertia.M11, least), MathF.Max(inertia.M22, least), MathF.Max(inertia.M33, least));
        rigid.SetMassInertia(inertia, Mass);
    }

    private void Refit()
    {
        if (Rigid is not null) Fit(Rigid);
    }

    private void Halt()
    {
        if (Rigid is null) return;
        Rigid.Velocity = default;
        Rigid.AngularVelocity = default;
    }

    /// <summary>Teleports the body when game code has moved its object. Rounding errors from a parent's transform do not count.</summary>
    private void HeedMoves()
    {
        if (!IsMoved) return;
        var stand = ReadStand();
        var isSame = Vector3.DistanceSquared(stand.Position, shown.Position) < 1e-8f
            && MathF.Abs(Quaternion.Dot(stand.Rotation, shown.Rotation)) > 1 - 1e-6f;
        if (!isSame) Put(stand);
    }

    /// <summary>Sets the velocity of a kinematic body so that the coming step ends exactly at its object.</summary>
    private void Follow(RigidBody rigid)
    {
        if (!IsMoved)
        {
            if (HasMoved) Halt(); // it has arrived
            return;
        }
        var stand = ReadStand();
        if (Vector3.DistanceSquared(stand.Position, rigid.Position) > Leap * Leap)
        {
            Put(stand);
            Halt();
            return;
        }
        rigid.Velocity = (stand.Position - (Vector3)rigid.Position) / space.StepLength;
        rigid.AngularVelocity = TurnBetween(rigid.Orientation, stand.Rotation) / space.StepLength;
    }

    /// <summary>Rotation vector between two rotations: the axis, scaled by the angle in radians.</summary>
    private static Vector3 TurnBetween(Quaternion from, Quaternion to)
    {
        var turn = to * Quaternion.Conjugate(from);
        if (turn.W < 0) turn = -turn;
        Vector3 axis = new(turn.X, turn.Y, turn.Z);
        var sine = axis.Length();
        return sine < 1e-7f ? default : axis * (2 * MathF.Atan2(sine, turn.W) / sine);
    }

    private static float Farthest(JBoundingBox box, Vector3 from) =>
        Vector3.Max(Vector3.Abs((Vector3)box.Max - from), Vector3.Abs((Vector3)box.Min - from)).Length();
}
