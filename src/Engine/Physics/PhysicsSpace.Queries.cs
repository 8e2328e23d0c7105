/*
 * Answers ray, sphere-sweep and overlap questions against the solver's dynamic tree and turns its
 * proxies back into game shapes. Ray and sphere casts go through Ask, which stores the filter and
 * a unit direction, and then let the tree find the hits. Overlap tests gather candidates by
 * bounding box in FindNear and check each one exactly in Touches. The running query lives in
 * fields of the space, so a where callback must not start another query on it.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Farshot.Engine.Physics;

// Ray casts, sphere casts and overlap tests. Masks come from Layers.Mask; directions need not be normalized. None allocates.
public sealed partial class PhysicsSpace
{
    private readonly DynamicTree.RayCastFilterPre acceptRay;
    private readonly DynamicTree.SweepCastFilterPre acceptSweep;
    private readonly DynamicTree.RayCastFilterPost collectRay;
    private readonly List<IDynamicTreeProxy> near = [];

    // Parameters of the running query, for the filters above.
    private uint mask;
    private QueryTriggers triggers;
    private Func<Shape, bool>? where;
    private Vector3 origin;
    private Vector3 direction;
    private List<Hit>? collected;

    /// <summary>The first shape on a ray.</summary>
    /// <param name="where">Excludes shapes for which it is false, for instance the caller's own.</param>
    public Hit? Raycast(Vector3 from, Vector3 towards, float distance, uint mask = Layers.All,
        QueryTriggers triggers = QueryTriggers.Ignore, Func<Shape, bool>? where = null)
    {
        if (!Ask(from, towards, mask, triggers, where)) return null;
        return Solver.DynamicTree.RayCast(origin, direction, distance, acceptRay, null, out var met, out var normal, out var way)
            ? HitOn(met!, origin + direction * way, normal, way) : null;
    }

    /// <summary>All shapes on a ray, the nearest first.</summary>
    public void RaycastAll(Vector3 from, Vector3 towards, float distance, List<Hit> hits, uint mask = Layers.All,
        QueryTriggers triggers = QueryTriggers.Ignore, Func<Shape, bool>? where = null)
    {
        // Cleared before Ask, so a ray without a direction leaves an empty list, not the hits of
        // an earlier call.
        hits.Clear();
        if (!Ask(from, towards, mask, triggers, where)) return;
        collected = hits;
        Solver.DynamicTree.RayCast(origin, direction, distance, acceptRay, collectRay, out _, out _, out _);
        SortCollected();
    }

    /// <summary>Whether there is anything between two points.</summary>
    public bool IsBlocked(Vector3 from, Vector3 to, uint mask = Layers.All,
        QueryTriggers triggers = QueryTriggers.Ignore, Func<Shape, bool>? where = null) =>
        Raycast(from, to - from, Vector3.Distance(from, to), mask, triggers, where) is not null;

    /// <summary>The first shape on the path of a sphere.</summary>
    public Hit? SphereCast(Vector3 from, float radius, Vector3 towards, float distance, uint mask = Layers.All,
        QueryTriggers triggers = QueryTriggers.Ignore, Func<Shape, bool>? where = null)
    {
        if (!Ask(from, towards, mask, triggers, where)) return null;
        // The solver's normal is negated to point out of the shape that was met, as Hit requires.
        return Solver.DynamicTree.SweepCastSphere(radius, origin, direction, distance, acceptSweep, null, out var met, out _, out var point, out var normal,
            out var way)
            ? HitOn(met!, point, -normal, way) : null;
    }

    /// <summary>All shapes that touch a sphere, in any order.</summary>
    public void OverlapSphere(Vector3 center, float radius, List<Shape> shapes, uint mask = Layers.All,
        QueryTriggers triggers = QueryTriggers.Ignore, Func<Shape, bool>? where = null)
    {
        shapes.Clear();
        FindNear(center, radius, mask, triggers, where);
        // One shape can consist of many solver parts, such as the triangles of a mesh, so it is
        // added only once.
        foreach (var proxy in near)
            if (Touches(proxy, center, radius) && ShapeOf(proxy) is var shape && !shapes.Contains(shape)) shapes.Add(shape);
    }

    /// <summary>Whether anything touches a sphere, such as the ground below a foot.</summary>
    public bool IsTouched(Vector3 center, float radius, uint mask = Layers.All,
        QueryTriggers triggers = QueryTriggers.Ignore, Func<Shape, bool>? where = null)
    {
        FindNear(center, radius, mask, triggers, where);
        foreach (var proxy in near)
            if (Touches(proxy, center, radius)) return true;
        return false;
    }

    /// <summary>Stores the parameters of a query. Returns false for a ray without a direction.</summary>
    private bool Ask(Vector3 from, Vector3 towards, uint mask, QueryTriggers triggers, Func<Shape, bool>? where)
    {
        // Bodies still waiting to be built join the tree first; otherwise the query would miss
        // them.
        BuildPending();
        this.mask = mask;
        this.triggers = triggers;
        this.where = where;
        origin = from;
        var length = towards.Length();
        if (length < 1e-9f) return false;
        // With unit length, the distance along the ray that the tree returns is in world units and
        // can go straight into the Hit.
        direction = towards / length;
        return true;
    }

    private bool Accepts(IDynamicTreeProxy proxy)
    {
        // Shifts the bit of the object's layer down to the lowest place: for layer 3, mask 8 gives
        // 1 and passes, mask 4 gives 0.
        if (proxy is not RigidBodyShape { RigidBody.Tag: Solid solid } part || (mask >> solid.Object.Layer & 1) == 0) return false;
        // Both "is" tests bind before "!=". Ignore rejects triggers, Only rejects everything else,
        // and Include skips the check.
        if (triggers is not QueryTriggers.Include && solid is Trigger != triggers is QueryTriggers.Only) return false;
        // The caller's filter comes last, so it sees only shapes that passed the layer and trigger
        // checks.
        return where is null || where(solid.ShapeOf(part));
    }

    private bool CollectRay(DynamicTree.RayCastResult met)
    {
        collected!.Add(HitOn(met.Entity!, origin + direction * met.Lambda, met.Normal, met.Lambda));
        return false; // continue with the next shape
    }

    private void SortCollected()
    {
        // The tree reports hits in its own order, not by distance.
        collected!.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        // Lets go of the caller's list once the query is over.
        collected = null;
    }

    private void FindNear(Vector3 center, float radius, uint mask, QueryTriggers triggers, Func<Shape, bool>? where)
    {
        BuildPending();
        (this.mask, this.triggers, this.where) = (mask, triggers, where);
        near.Clear();
        NearSink sink = new(near);
        // The box encloses the sphere but also reaches past it: with radius 1, a point at (0.9,
        // 0.9, 0.9) is inside the box yet 1.56 from the centre. Touches removes such candidates.
        Solver.DynamicTree.Query(ref sink, new JBoundingBox(center - new Vector3(radius), center + new Vector3(radius)));
    }

    private bool Touches(IDynamicTreeProxy proxy, Vector3 center, float radius)
    {
        if (!Accepts(proxy)) return false;
        var part = (RigidBodyShape)proxy;
        return NarrowPhase.Overlap(SupportPrimitives.CreateSphere(radius), part, JQuaternion.Identity, part.RigidBody.Orientation, center,
            part.RigidBody.Position);
    }

    private static Hit HitOn(IDynamicTreeProxy proxy, Vector3 point, Vector3 normal, float distance) => new(ShapeOf(proxy), point, normal, distance);

    private static Shape ShapeOf(IDynamicTreeProxy proxy)
    {
        var part = (RigidBodyShape)proxy;
        // The cast relies on the part belonging to a Solid, which Accepts checks through the
        // body's Tag.
        return ((Solid)part.RigidBody.Tag!).ShapeOf(part);
    }

    private readonly struct NearSink(List<IDynamicTreeProxy> near) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy) => near.Add(proxy);
    }
}
