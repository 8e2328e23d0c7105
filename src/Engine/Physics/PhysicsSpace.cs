using System.Numerics;
using Farshot.Engine.Models;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Solver = Jitter2.World;

namespace Farshot.Engine.Physics;

/// <summary>
/// The physics world: simulation of rigid bodies, collision layers and spatial queries. One space serves the whole game; the
/// bodies of a scene leave with it. The frame loop steps it; slow motion means fewer steps, never longer ones.
/// </summary>
public sealed partial class PhysicsSpace : IBroadPhaseFilter, IDisposable
{
    private readonly Layers layers;
    private readonly uint[] collides = new uint[32];
    private readonly List<Solid> solids = [];
    private readonly List<Solid> pending = [];

    public PhysicsSpace(Layers layers)
    {
        this.layers = layers;
        Array.Fill(collides, Layers.All);
        Solver.Gravity = Flight.Gravity;
        Solver.BroadPhaseFilter = this;
        (acceptRay, acceptSweep, collectRay) = (Accepts, Accepts, CollectRay);
    }

    /// <summary>
    /// Warm-up of the solver: lets two jointed boxes fall onto a triangle, in a world of its own. The runtime compiles much of the
    /// library at its first use, which would interrupt a match. May run on any thread.
    /// </summary>
    public static void WarmUp()
    {
        const int Steps = 10;
        using PhysicsSpace space = new(new());
        space.Solver.BroadPhaseFilter = null; // these bodies belong to no object
        Vertex[] corners = [new() { Position = new(-1, 0, -1) }, new() { Position = new(1, 0, -1) }, new() { Position = new(0, 0, 1) }];
        var ground = space.Solver.CreateRigidBody();
        ground.MotionType = MotionType.Static;
        foreach (var part in new MeshShape { Mesh = new("Ground", corners, [0, 2, 1]) }.Form(Vector3.One)) ground.AddShape(part, MassInertiaUpdateMode.Preserve);
        var (lower, upper) = (Box(0.55f), Box(1.6f));
        space.Solver.CreateConstraint<BallSocket>(lower, upper).Initialize(new(0, 1.1f, 0));
        space.Solver.CreateConstraint<AngularServo>(lower, upper).Initialize();
        space.Solver.CreateConstraint<ConeLimit>(lower, upper).Initialize(Vector3.UnitY, Vector3.UnitY, AngularLimit.FromDegree(0, 30));
        space.Solver.CreateConstraint<TwistAngle>(lower, upper).Initialize(Vector3.UnitY, Vector3.UnitY, AngularLimit.FromDegree(-30, 30));
        for (var i = 0; i < Steps; i++) space.Step();

        RigidBody Box(float height)
        {
            var box = space.Solver.CreateRigidBody();
            box.AddShape(new Jitter2.Collision.Shapes.BoxShape(1));
            (box.Position, box.Velocity, box.EnableCcd) = (new(0, height, 0), new(0, -3, 0), true); // above the threshold of continuous detection
            return box;
        }
    }

    /// <summary>Duration of a step in seconds.</summary>
    public float StepLength { get; set; } = (float)FrameTime.FixedDelta;

    /// <summary>Raised after every step, when all bodies have their new placements.</summary>
    public event Action? Stepped;

    /// <summary>Number of bodies in the solver, for leak tests: the same before and after a scene.</summary>
    public int BodyCount => Solver.RigidBodies.Count;

    internal Solver Solver { get; } = new()
    {
        SolveMode = Jitter2.SolveMode.Deterministic,
        SubstepCount = 2,
        SolverIterations = (6, 4),
        CcdIterations = 2,
        CcdVelocityThreshold = 2,
    };

    /// <summary>The bodies that moved in the last step.</summary>
    internal List<Body> Moved { get; } = [];

    /// <summary>Enables or disables collisions between two layers. By default all layers collide.</summary>
    public void SetCollision(string layer, string other, bool isOn)
    {
        var (a, b) = (layers[layer], layers[other]);
        collides[a] = isOn ? collides[a] | 1u << b : collides[a] & ~(1u << b);
        collides[b] = isOn ? collides[b] | 1u << a : collides[b] & ~(1u << a);
    }

    public bool Collide(int layer, int other) => (collides[layer] >> other & 1) != 0;

    public void Step()
    {
        BuildPending();
        foreach (var solid in solids) solid.BeforeStep();
        Solver.Step(StepLength, multiThread: false);
        NoteMoves();
        foreach (var listener in Delegate.EnumerateInvocationList(Stepped)) Tell(listener);
    }

    /// <summary>Interpolates moving bodies between the last two steps.</summary>
    /// <param name="part">Share of the coming step's time that has passed, from 0 to 1.</param>
    public void Interpolate(float part)
    {
        foreach (var solid in solids) (solid as Body)?.Interpolate(part);
    }

    public void Dispose() => Solver.Dispose();

    internal void Add(Solid solid) => solids.Add(solid);

    internal void Remove(Solid solid)
    {
        solids.Remove(solid);
        if (solid is Body body) Moved.Remove(body);
    }

    internal void Rebuild(Solid solid)
    {
        if (!pending.Contains(solid)) pending.Add(solid);
    }

    internal void BuildPending()
    {
        foreach (var solid in pending) solid.World.Guard(solid, static s => s.Build());
        pending.Clear();
    }

    internal RigidBody Create(Solid solid)
    {
        var rigid = Solver.CreateRigidBody();
        rigid.Tag = solid;
        return rigid;
    }

    internal void Destroy(RigidBody rigid) => Solver.Remove(rigid);

    /// <summary>Removes a joint, unless it was removed with one of its bodies.</summary>
    internal void Destroy(Constraint joint)
    {
        if (joint.IsValid) Solver.Remove(joint);
    }

    /// <summary>Puts a body and everything in contact with it to sleep.</summary>
    internal void PutToSleep(Body body)
    {
        if (body.Rigid?.Island is { } island) Solver.ForceSleepIsland(island);
    }

    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy first, IDynamicTreeProxy second) =>
        BodyOf(first) is { } a && BodyOf(second) is { } b
        && (a.Motion is Motion.Dynamic || b.Motion is Motion.Dynamic)
        && Collide(a.Object.Layer, b.Object.Layer)
        && !a.PassesThrough && !b.PassesThrough
        && a.Limb?.IsNear(b.Limb) is not true;

    private static Body? BodyOf(IDynamicTreeProxy proxy) => (proxy as RigidBodyShape)?.RigidBody.Tag as Body;

    private void NoteMoves()
    {
        Moved.Clear();
        foreach (var solid in solids)
        {
            if (solid is not Body body) continue;
            body.AfterStep();
            if (body.HasMoved) Moved.Add(body);
        }
    }

    private static void Tell(Action listener)
    {
        try { listener(); }
        catch (Exception error) { Log.Error($"{listener.Target ?? listener.Method} after a physics step", error); }
    }
}
