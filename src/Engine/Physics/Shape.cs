using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Farshot.Engine.Physics;

/// <summary>
/// Base of all colliders. A shape belongs to the nearest <see cref="Body"/> or <see cref="Trigger"/> on its object or above;
/// without one it gets a static body of its own. Its size is read when it is enabled.
/// </summary>
public abstract class Shape : Component
{
    /// <summary>The centre of the shape, relative to its object.</summary>
    public Vector3 Center { get; set; }

    /// <summary>Material name for sounds and effects: "grass", "wood".</summary>
    public string Surface { get; set; } = "";

    /// <summary>The body of the shape; null for a trigger, or while the shape is disabled.</summary>
    public Body? Body => Solid as Body;

    internal Solid? Solid { get; private set; }

    private protected virtual Solid? Owner => Object.GetInParents<Solid>();

    /// <summary>The solver's shapes around the centre: one convex body, or many triangles.</summary>
    internal abstract IEnumerable<RigidBodyShape> Form(Vector3 scale);

    protected override void OnCreate()
    {
        if (Owner is null) Object.Add(new Body { Motion = Motion.Static });
    }

    protected override void OnEnable()
    {
        Solid = Owner;
        Solid?.Join(this);
    }

    protected override void OnDisable()
    {
        Solid?.Leave(this);
        Solid = null;
    }
}
