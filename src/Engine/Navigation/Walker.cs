using System.Numerics;

namespace Farshot.Engine.Navigation;

/// <summary>Navigation agent: moves its object along a path to a destination, around obstacles and across jump links.</summary>
public sealed class Walker : Component
{
    private const int CellsPerFrame = 300; // of a search; takes about 3 ms
    private const float SlowestPace = 0.5f; // metres per second, at the start, at the end and before a jump

    [Inject] private readonly Ground ground = null!;
    [Inject] private readonly FrameTime time = null!;

    private PathSearch? search;
    private int next; // index of the next corner
    private float pace;
    private float jumped; // seconds since the start of the jump

    /// <summary>In metres per second.</summary>
    public float Speed { get; set; } = 3.5f;

    /// <summary>In metres per second squared; also for braking before the end.</summary>
    public float Acceleration { get; set; } = 8;

    /// <summary>In degrees per second.</summary>
    public float TurnSpeed { get; set; } = 360;

    /// <summary>Distance in metres from the destination at which it stops.</summary>
    public float StoppingDistance { get; set; } = 0.1f;

    /// <summary>Jumps across links automatically. Otherwise it waits in front of each until <see cref="FinishJump"/> is called.</summary>
    public bool Jumps { get; set; } = true;
    public float JumpSpeed { get; set; } = 5;
    public float JumpHeight { get; set; } = 1;

    /// <summary>Whether the walker moves and turns its object; false while other code does.</summary>
    [NotAuthored] public bool MovesObject { get; set; } = true;

    public PathStatus Status => search?.Status ?? PathStatus.None;
    public IReadOnlyList<PathPoint> Path => search?.Points ?? [];
    public Vector3 Velocity { get; private set; }

    /// <summary>The link that it is crossing or waiting for.</summary>
    public Jump? CurrentJump { get; private set; }

    /// <summary>The next link of the path.</summary>
    public Jump? NextJump
    {
        get
        {
            for (var i = next; i < Path.Count; i++)
                if (Path[i].Jump is { } jump) return jump;
            return null;
        }
    }

    /// <summary>Remaining length of the path in metres; infinite while it is unknown or contains a jump.</summary>
    public float RemainingDistance
    {
        get
        {
            if (Status is not (PathStatus.Complete or PathStatus.Partial) || NextJump is not null) return float.PositiveInfinity;
            return next < Path.Count ? WayTo(Path.Count - 1) : 0;
        }
    }

    /// <summary>Starts to walk. Returns false if there is no ground at the start or the end.</summary>
    public bool GoTo(Vector3 destination)
    {
        Stop();
        search = new(ground, Transform.WorldPosition, destination);
        next = 1;
        return Status is not PathStatus.None;
    }

    /// <summary>Stops and clears the path.</summary>
    public void Stop()
    {
        if (CurrentJump is not null && Jumps) TellListeners(static listener => listener.OnJumpEnd(landed: false));
        search = null;
        CurrentJump = null;
        pace = 0;
        Velocity = default;
    }

    /// <summary>Continues after other code has moved the object across the link.</summary>
    public void FinishJump()
    {
        if (CurrentJump is null) return;
        CurrentJump = null;
        next++;
    }

    protected override void OnDisable() => Stop();

    protected override void OnUpdate()
    {
        if (Status is PathStatus.Pending) search!.Continue(CellsPerFrame);
        if (Status is PathStatus.Pending || time.Delta <= 0) return;
        var before = Transform.WorldPosition;
        if (CurrentJump is { } jump) Fly(jump);
        else if (next < Path.Count) Walk();
        else pace = 0;
        if (MovesObject) Velocity = (Transform.WorldPosition - before) / time.Delta;
    }

    private void Walk()
    {
        var left = RemainingDistance;
        if (left <= StoppingDistance)
        {
            (next, pace) = (Path.Count, 0);
            return;
        }
        var braking = MathF.Sqrt(2 * Acceleration * (float.IsFinite(left) ? left : WayToJump()));
        pace = MathF.Max(MathF.Min(pace + Acceleration * time.Delta, MathF.Min(Speed, braking)), SlowestPace);
        if (!MovesObject) return;
        var (place, way) = (Transform.WorldPosition, pace * time.Delta);
        while (way > 0 && next < Path.Count && CurrentJump is null)
        {
            if (Path[next].Jump is { } link)
            {
                TakeOff(link);
                break;
            }
            var leg = Flat(Path[next].Position - place);
            var length = leg.Length();
            if (length > way)
            {
                place += leg * (way / length);
                TurnTo(leg);
                break;
            }
            (place, way) = (Path[next].Position, way - length);
            next++;
        }
        if (ground.Under(place) is { } hit) place.Y = hit.Point.Y;
        Transform.WorldPosition = place;
    }

    private void TakeOff(Jump jump)
    {
        (CurrentJump, jumped) = (jump, 0);
        if (!Jumps) return;
        TurnTo(Flat(jump.To - jump.From), atOnce: true);
        TellListeners(static listener => listener.OnJumpStart());
    }

    private void Fly(Jump jump)
    {
        if (!Jumps || !MovesObject) return;
        jumped += time.Delta;
        var part = MathF.Min(1, jumped * JumpSpeed / MathF.Max(Vector3.Distance(jump.From, jump.To), 0.01f));
        Transform.WorldPosition = Vector3.Lerp(jump.From, jump.To, part) + new Vector3(0, MathF.Sin(MathF.PI * part) * JumpHeight, 0);
        if (part < 1) return;
        FinishJump();
        TellListeners(static listener => listener.OnJumpEnd(landed: true));
    }

    private void TurnTo(Vector3 direction, bool atOnce = false)
    {
        if (direction.LengthSquared() < 1e-6f) return;
        var (now, wanted) = (Transform.WorldRotation, Turn.Towards(direction));
        var angle = 2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(now, wanted)))) * 180 / MathF.PI;
        var most = TurnSpeed * time.Delta;
        Transform.WorldRotation = atOnce || angle <= most ? wanted : Quaternion.Slerp(now, wanted, most / angle);
    }

    private float WayTo(int point)
    {
        var way = Vector3.Distance(Transform.WorldPosition, Path[next].Position);
        for (var i = next; i < point; i++) way += Vector3.Distance(Path[i].Position, Path[i + 1].Position);
        return way;
    }

    private float WayToJump()
    {
        var edge = next;
        while (edge < Path.Count && Path[edge].Jump is null) edge++;
        return edge == next ? 0 : WayTo(edge - 1);
    }

    private void TellListeners(Action<IJumpListener> call)
    {
        foreach (var listener in Object.GetAllInTree<IJumpListener>()) World.Guard((listener, call), static x => x.call(x.listener));
    }

    private static Vector3 Flat(Vector3 way) => way with { Y = 0 };
}
