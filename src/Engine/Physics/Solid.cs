using System.Numerics;
using Farshot.Engine.Models;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Farshot.Engine.Physics;

/// <summary>Base of the owners of shapes: a <see cref="Body"/>, which collides, or a <see cref="Trigger"/>, which does not.</summary>
public abstract class Solid : Component
{
    private readonly List<Shape> shapes = [];
    private readonly List<(RigidBodyShape Part, Shape Shape)> parts = [];
    private int seenVersion;

    [Inject] private protected PhysicsSpace space = null!;

    /// <summary>The solver's body. It exists from the first step or query after the solid was enabled until it is disabled.</summary>
    internal RigidBody? Rigid { get; private set; }

    internal abstract MotionType MotionType { get; }

    /// <summary>Centre of mass in the space of the object.</summary>
    private protected Vector3 Middle { get; private set; }

    /// <summary>False for triangle meshes, which have no mass.</summary>
    private protected bool HasVolume { get; private set; }

    /// <summary>The object's world placement has changed since the last synchronization.</summary>
    private protected bool IsMoved => Transform.Version != seenVersion;

    internal Shape ShapeOf(RigidBodyShape part)
    {
        if (shapes.Count > 1)
            foreach (var known in parts)
                if (known.Part == part) return known.Shape;
        return shapes[0];
    }

    internal void Join(Shape shape)
    {
        shapes.Add(shape);
        if (IsRunning) space.Rebuild(this);
    }

    internal void Leave(Shape shape)
    {
        shapes.Remove(shape);
        if (IsRunning) space.Rebuild(this);
    }

    protected override void OnEnable()
    {
        space.Add(this);
        space.Rebuild(this);
    }

    protected override void OnDisable()
    {
        space.Remove(this);
        Demolish();
    }

    /// <summary>Rebuilds the solver's body from the present shapes. It keeps its velocity.</summary>
    internal void Build()
    {
        var (velocity, spin) = (Rigid?.Velocity ?? default, Rigid?.AngularVelocity ?? default);
        Demolish();
        if (!IsRunning || shapes.Count == 0) return;
        CollectParts();
        RequireVolume();
        Rigid = space.Create(this);
        Put(ReadStand()); // before the shapes are added: they are registered at the body's position
        foreach (var (part, _) in parts) Rigid.AddShape(part, MassInertiaUpdateMode.Preserve);
        Fit(Rigid);
        Rigid.MotionType = MotionType;
        if (MotionType is MotionType.Dynamic) (Rigid.Velocity, Rigid.AngularVelocity) = (velocity, spin);
    }

    private protected void RequireVolume()
    {
        if (!HasVolume && MotionType is MotionType.Dynamic)
            throw new InvalidOperationException($"{this} is made of triangles alone, which have no volume and cannot fall. Give it a ConvexShape.");
    }

    internal virtual void BeforeStep()
    {
        if (IsMoved) Put(ReadStand());
    }

    /// <summary>Sets mass and material of the solver's body.</summary>
    private protected virtual void Fit(RigidBody rigid) { }

    /// <summary>Returns the placement of the solver's body that corresponds to the object's, and marks that as synchronized.</summary>
    private protected Place ReadStand()
    {
        seenVersion = Transform.Version;
        var rotation = Transform.WorldRotation;
        return new(Transform.WorldPosition + Vector3.Transform(Middle, rotation), rotation);
    }

    /// <summary>Transforms a point from the solver's body to the object as it is drawn.</summary>
    internal Vector3 ToDrawn(Vector3 point) => Transform.WorldPosition + Vector3.Transform(point + Middle, Transform.WorldRotation);

    private protected virtual void Put(Place place) => (Rigid!.Position, Rigid.Orientation) = (place.Position, place.Rotation);

    /// <summary>Moves the object to the placement of the solver's body.</summary>
    private protected void Show(Place place)
    {
        Transform.WorldRotation = place.Rotation;
        Transform.WorldPosition = place.Position - Vector3.Transform(Middle, place.Rotation);
        seenVersion = Transform.Version;
    }

    private void Demolish()
    {
        if (Rigid is not null) space.Destroy(Rigid);
        Rigid = null;
        parts.Clear();
    }

    private void CollectParts()
    {
        List<(Shape Shape, RigidBodyShape Form, Vector3 Offset, Quaternion Turn)> forms = [];
        var mass = 0f;
        var weighted = Vector3.Zero;
        var toOwn = Quaternion.Conjugate(Transform.WorldRotation);
        foreach (var shape in shapes)
        {
            var scale = Vector3.Abs(shape.Transform.WorldScale);
            var turn = toOwn * shape.Transform.WorldRotation;
            var offset = Vector3.Transform(shape.Transform.WorldPosition - Transform.WorldPosition, toOwn) + Vector3.Transform(shape.Center * scale, turn);
            foreach (var form in shape.Form(scale))
            {
                forms.Add((shape, form, offset, turn));
                if (shape is MeshShape) continue;
                form.CalculateMassInertia(out _, out var middle, out var partMass);
                weighted += (offset + Vector3.Transform(middle, turn)) * partMass;
                mass += partMass;
            }
        }
        HasVolume = mass > 0;
        Middle = HasVolume ? weighted / mass : Vector3.Zero;
        foreach (var (shape, form, offset, turn) in forms) parts.Add((Fit(form, offset - Middle, turn), shape));
    }

    private static RigidBodyShape Fit(RigidBodyShape form, Vector3 offset, Quaternion turn)
    {
        var isPlain = offset.LengthSquared() < 1e-10f && MathF.Abs(turn.W) > 0.9999999f;
        return isPlain ? form : new TransformedShape(form, offset, JMatrix.CreateFromQuaternion(turn));
    }
}
