using System.Numerics;

namespace Farshot.Engine.Navigation;

/// <summary>A* search on the grid of the ground, in several parts, since sampling a square takes some ten microseconds. The result is straightened.</summary>
internal sealed class PathSearch
{
    private const int MostCells = 20_000;
    private const float JumpCost = 1; // metres; makes walking preferable to a jump

    private readonly Ground ground;
    private readonly Dictionary<(int X, int Z), Square> squares = [];
    private readonly PriorityQueue<Square, float> open = new();
    private readonly List<(Square From, Jump Jump)> jumps = [];
    private readonly Vector3 from;
    private readonly Vector3 to;
    private readonly Square? start;
    private readonly Square? goal;
    private Square? nearest;

    public PathSearch(Ground ground, Vector3 from, Vector3 to)
    {
        (this.ground, this.from, this.to) = (ground, from, to);
        (start, goal) = (Free(from), Free(to));
        if (start is null || goal is null) return;
        Status = PathStatus.Pending;
        foreach (var jump in ground.Links.SelectMany(static link => link.Jumps()))
            if (Free(jump.From) is { } takeOff) jumps.Add((takeOff, jump));
        nearest = start;
        Reach(start, null, 0, null);
    }

    public PathStatus Status { get; private set; }
    public List<PathPoint> Points { get; } = [];

    /// <summary>Continues the search, with at most this number of further squares.</summary>
    public void Continue(int cells)
    {
        var most = squares.Count + (long)cells;
        while (Status is PathStatus.Pending)
        {
            if (!open.TryDequeue(out var square, out _) || squares.Count >= MostCells) Finish(nearest!, PathStatus.Partial);
            else if (square == goal) Finish(goal, PathStatus.Complete);
            else if (!square.IsDone) Expand(square);
            if (squares.Count >= most) return;
        }
    }

    private void Expand(Square square)
    {
        square.IsDone = true;
        if (Left(square) < Left(nearest!)) nearest = square;
        for (var x = -1; x <= 1; x++)
            for (var z = -1; z <= 1; z++)
                if ((x != 0 || z != 0) && Step(square, x, z) is { } next)
                    Reach(next, square, Vector3.Distance(square.Center, next.Center), null);
        foreach (var (takeOff, jump) in jumps)
            if (takeOff == square && Free(jump.To) is { } landing)
                Reach(landing, square, Vector3.Distance(jump.From, jump.To) + JumpCost, jump);
    }

    private void Reach(Square square, Square? by, float way, Jump? jump)
    {
        var cost = (by?.Cost ?? 0) + way;
        if (cost >= square.Cost) return;
        (square.Cost, square.By, square.Jump) = (cost, by, jump);
        open.Enqueue(square, cost + Left(square));
    }

    private float Left(Square square) => Vector3.Distance(square.Center, goal!.Center);

    /// <summary>The neighbouring square if it is walkable. Diagonal steps do not pass between two blocked corners.</summary>
    private Square? Step(Square square, int x, int z)
    {
        var next = Look(square.X + x, square.Z + z, square.Height);
        if (!CanStep(square, next)) return null;
        if (x == 0 || z == 0) return next;
        return CanStep(square, Look(square.X + x, square.Z, square.Height)) && CanStep(square, Look(square.X, square.Z + z, square.Height)) ? next : null;
    }

    private static bool CanStep(Square square, Square next) => MathF.Abs(next.Height - square.Height) <= Ground.HighestStep; // false for NaN

    private Square Look(int x, int z, float near)
    {
        if (!squares.TryGetValue((x, z), out var square)) squares.Add((x, z), square = new(x, z));
        else if (square.IsFree || MathF.Abs(near - square.SeenFrom) < 0.5f) return square;
        // The top of a cliff looks blocked from its foot, but is free for a walker who arrives at the top: test it again.
        square.SeenFrom = near;
        square.Height = ground.HeightAt(square.Center.X, square.Center.Z, near) ?? float.NaN;
        return square;
    }

    /// <summary>The nearest free square, at most a metre away.</summary>
    private Square? Free(Vector3 point)
    {
        var (x, z) = CellAt(point);
        for (var ring = 0; ring <= 4; ring++)
        {
            Square? best = null;
            for (var dx = -ring; dx <= ring; dx++)
                for (var dz = -ring; dz <= ring; dz++)
                {
                    if (Math.Max(Math.Abs(dx), Math.Abs(dz)) != ring) continue;
                    var square = Look(x + dx, z + dz, point.Y);
                    if (!square.IsFree || MathF.Abs(square.Height - point.Y) > 1) continue;
                    if (best is null || Vector3.Distance(square.Center, point) < Vector3.Distance(best.Center, point)) best = square;
                }
            if (best is not null) return best;
        }
        return null;
    }

    private void Finish(Square end, PathStatus status)
    {
        Status = status;
        List<Square> way = [];
        for (var square = end; square is not null; square = square.By) way.Add(square);
        way.Reverse();
        Points.Add(new(from));
        for (var i = 0; i < way.Count - 1;)
        {
            var next = i + 1;
            if (way[next].Jump is { } jump)
            {
                EndAt(jump.From);
                Points.Add(new(jump.To, jump));
            }
            else
            {
                while (next + 1 < way.Count && way[next + 1].Jump is null && IsStraight(way[i], way[next + 1])) next++;
                Points.Add(new(way[next].Center));
            }
            i = next;
        }
        if (status is PathStatus.Complete && CellAt(to) == (end.X, end.Z)) EndAt(to with { Y = end.Height });
    }

    /// <summary>Ends the path at the exact position instead of the middle of its square.</summary>
    private void EndAt(Vector3 place)
    {
        if (Points.Count > 1 && Points[^1].Jump is null) Points.RemoveAt(Points.Count - 1);
        Points.Add(new(place));
    }

    private bool IsStraight(Square from, Square to)
    {
        var steps = Math.Max(1, 4 * Math.Max(Math.Abs(to.X - from.X), Math.Abs(to.Z - from.Z)));
        var last = from;
        for (var i = 1; i <= steps; i++)
        {
            var (x, z) = CellAt(Vector3.Lerp(from.Center, to.Center, (float)i / steps));
            if ((x, z) == (last.X, last.Z)) continue;
            if (Step(last, x - last.X, z - last.Z) is not { } next) return false;
            last = next;
        }
        return true;
    }

    private static (int X, int Z) CellAt(Vector3 point) => ((int)MathF.Floor(point.X / Ground.Cell), (int)MathF.Floor(point.Z / Ground.Cell));

    private sealed class Square(int x, int z)
    {
        public int X => x;
        public int Z => z;
        public float Height { get; set; } = float.NaN;
        public float SeenFrom { get; set; }
        public bool IsFree => !float.IsNaN(Height);
        public Vector3 Center => new((x + 0.5f) * Ground.Cell, Height, (z + 0.5f) * Ground.Cell);

        public float Cost { get; set; } = float.MaxValue;
        public Square? By { get; set; }
        public Jump? Jump { get; set; }
        public bool IsDone { get; set; }
    }
}
