using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Solver = Jitter2.World;

namespace Farshot.Engine.Physics;

/// <summary>
/// Where bodies fall, collide and are asked about. One space serves the whole game: what a scene brings leaves with it.
/// The frame loop steps it; slow motion means fewer steps, never longer ones.
/// </summary>
public sealed partial class PhysicsSpace : IBroadPhaseFilter, IDisposable
{
    public const float StepLength = (float)FrameTime.FixedDelta;

    private const float Touching = 0.5f; // metres a second: slower meetings are sliding and resting, which nobody needs to hear of
    private const int Quiet = 10; // steps

    private readonly Layers layers;
    private readonly uint[] collides = new uint[32];
    private readonly Action<Arbiter> noteTouch;
    private readonly List<Solid> solids = [];
    private readonly List<Solid> pending = [];
    private readonly List<Touch> touches = [];
    private readonly List<(Trigger Trigger, Body Body, bool HasEntered)> crossings = [];
    private long steps;

    public PhysicsSpace(Layers layers)
    {
        this.layers = layers;
        Array.Fill(collides, Layers.All);
        Solver.Gravity = Flight.Gravity;
        Solver.BroadPhaseFilter = this;
        noteTouch = NoteTouch;
        (acceptRay, acceptSweep, collectRay, collectSweep) = (Accepts, Accepts, CollectRay, CollectSweep);
    }

    /// <summary>Comes after every step, when all bodies stand in their new places and before contacts are told.</summary>
    public event Action? Stepped;

    /// <summary>How many bodies the solver holds. The same before and after a scene, or something was left behind.</summary>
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

    /// <summary>Says whether bodies of two layers bump into each other. At first all do.</summary>
    public void SetCollision(string layer, string other, bool isOn)
    {
        var (a, b) = (layers[layer], layers[other]);
        collides[a] = isOn ? collides[a] | 1u << b : collides[a] & ~(1u << b);
        collides[b] = isOn ? collides[b] | 1u << a : collides[b] & ~(1u << a);
    }

    public bool Collide(int layer, int other) => (collides[layer] >> other & 1) != 0;

    public void Step()
    {
        steps++;
        BuildPending();
        foreach (var solid in solids) solid.BeforeStep();
        Solver.Step(StepLength, multiThread: false);
        NoteMoves();
        foreach (var listener in Delegate.EnumerateInvocationList(Stepped)) Tell(listener);
        foreach (var solid in solids) (solid as Trigger)?.Look(crossings);
        TellTouches();
        TellCrossings();
    }

    /// <summary>Draws moving bodies between their last two places.</summary>
    /// <param name="part">How much of the coming step's time has passed, from 0 to 1.</param>
    public void ShowBetween(float part)
    {
        foreach (var solid in solids) (solid as Body)?.ShowBetween(part);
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
        if (solid is Body) rigid.BeginCollide += noteTouch;
        return rigid;
    }

    internal void Destroy(RigidBody rigid) => Solver.Remove(rigid);

    /// <summary>Removes a joint, unless it went with one of its bodies.</summary>
    internal void Destroy(Constraint joint)
    {
        if (joint.IsValid) Solver.Remove(joint);
    }

    /// <summary>Puts a body and all that leans on it to sleep.</summary>
    internal void Calm(Body body)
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

    /// <summary>
    /// Runs in the middle of a step, once for each pair of shapes. A sliding crate meets triangle after triangle, and one that
    /// lands taps the ground again a moment later: of such a row only the first is told, and what is harder than that.
    /// </summary>
    private void NoteTouch(Arbiter arbiter)
    {
        if (arbiter.Body1.Tag is not Body a || arbiter.Body2.Tag is not Body b || !a.HasListener && !b.HasListener) return;
        ref var contacts = ref arbiter.Handle.Data;
        ref var contact = ref contacts.Contact0;
        if ((contacts.UsageMask & 0b0001) == 0) contact = ref contacts.Contact1;
        if ((contacts.UsageMask & 0b0011) == 0) contact = ref contacts.Contact2;
        if ((contacts.UsageMask & 0b0111) == 0) contact = ref contacts.Contact3;
        Vector3 normal = contact.Normal;
        // As before the step: by now the sweep against falling through has slowed them down.
        var approach = a.OldVelocity + Vector3.Cross(a.OldSpin, contact.RelativePosition1)
            - b.OldVelocity - Vector3.Cross(b.OldSpin, contact.RelativePosition2);
        Touch touch = new(a, b, arbiter.Body1.Position + contact.RelativePosition1, normal, Vector3.Dot(approach, normal), steps);
        if (touch.Speed < Touching) return;
        for (var i = 0; i < touches.Count; i++)
        {
            if (!touches[i].IsSamePair(touch)) continue;
            if (touch.Speed <= touches[i].Speed) return;
            touches.RemoveAt(i--);
        }
        touches.Add(touch);
    }

    private static void Tell(Action listener)
    {
        try { listener(); }
        catch (Exception error) { Log.Error($"{listener.Target ?? listener.Method} after a physics step", error); }
    }

    private void TellTouches()
    {
        for (var i = 0; i < touches.Count; i++)
        {
            var (a, b, point, normal, speed, step) = touches[i];
            if (step != steps) continue; // told before, kept for comparison
            if (a.IsRunning) a.World.Guard((a, new Contact(b, point, -normal, speed)), static x => x.a.Touch(x.Item2));
            if (b.IsRunning) b.World.Guard((b, new Contact(a, point, normal, speed)), static x => x.b.Touch(x.Item2));
        }
        while (touches.Count > 0 && touches[0].Step <= steps - Quiet) touches.RemoveAt(0);
    }

    private void TellCrossings()
    {
        foreach (var crossing in crossings)
            if (crossing.Trigger.IsRunning) crossing.Trigger.World.Guard(crossing, static x => x.Trigger.Tell(x.Body, x.HasEntered));
        crossings.Clear();
    }

    /// <summary>Two bodies that met. The normal points from A to B.</summary>
    private readonly record struct Touch(Body A, Body B, Vector3 Point, Vector3 Normal, float Speed, long Step)
    {
        public bool IsSamePair(Touch other) => A == other.A && B == other.B || A == other.B && B == other.A;
    }
}
