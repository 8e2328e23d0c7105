using System.Numerics;
using Farshot.Engine.Input;
using Farshot.Engine.Tweens;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Scrolls its content inside its own rectangle, with inertia after a drag and elastic ends. A <see cref="Mask"/> on the same object
/// clips the content.
/// </summary>
public sealed class ScrollView : Component, IDraggable
{
    private const float Standing = 5; // units a second; slower counts as standing still
    private const float Rolling = 60; // slower is hardly visible, and a press then counts as an ordinary one
    private const float WheelStep = 160;
    private const float Inertia = 0.135f; // share of the speed that is left after a second

    [Inject] private readonly FrameTime time = null!;

    private bool isHeld;
    private bool hasMoved; // since the last frame
    private Tween? rolling;
    private Vector2 rollingTo;

    /// <summary>The scrolled object. Its anchors and pivot define at which edge it begins.</summary>
    public Placement? Content { get; set; }

    /// <summary>The present speed of the content, in units a second.</summary>
    [NotAuthored] public Vector2 Velocity { get; set; }

    /// <summary>The scroll position: 0 at the left or bottom, 1 at the right or top. Content that is shorter than the window stays at the top.</summary>
    [NotAuthored]
    public Vector2 Progress
    {
        get => Content.Live is { } content ? (Window.BottomLeft - Edges(content).BottomLeft) / Vector2.Max(Vector2.One, Hidden(content)) : default;
        set
        {
            if (Content.Live is not { } content) return;
            Stop();
            MoveBy(content, Allowed(content, Window.BottomLeft - Edges(content).BottomLeft - value * Hidden(content)));
        }
    }

    public event Action? Scrolled;

    private Rect Window => Transform.Placement!.Rect;

    public void Stop()
    {
        Velocity = default;
        rolling?.Kill();
        rolling = null;
    }

    /// <summary>Scrolls until an object of the content is completely visible, with some margin. Returns whether it was not.</summary>
    public bool BringIntoView(Placement target, float seconds = 0.3f, float margin = 40)
    {
        if (Content.Live is not { } content) return false;
        Span<Vector3> corners = stackalloc Vector3[4];
        target.WorldCorners(corners);
        var (low, high) = (Transform.ToLocalPoint(corners[0]), Transform.ToLocalPoint(corners[2]));
        var window = Window;
        Vector2 way = new(
            Needed(low.X - margin, high.X + margin, window.Left, window.Right),
            Needed(low.Y - margin, high.Y + margin, window.Bottom, window.Top));
        way = Allowed(content, way);
        RollBy(content, way, seconds);
        return way.Length() > 0.01f;

        static float Needed(float low, float high, float windowLow, float windowHigh)
        {
            if (high - low > windowHigh - windowLow) return (windowLow + windowHigh - low - high) / 2; // too large: centre it
            return low < windowLow ? windowLow - low : Math.Min(0, windowHigh - high);
        }
    }

    /// <summary>Scrolls by notches of a mouse wheel.</summary>
    public void Roll(float notches)
    {
        if (Content.Live is not { } content) return;
        var ahead = rolling is { IsKilled: false } ? rollingTo - content.Position : default;
        RollBy(content, Allowed(content, ahead - Vector2.UnitY * notches * WheelStep), 0.15f);
    }

    bool IDraggable.Touch()
    {
        var wasMoving = rolling is { IsKilled: false } || Velocity.Length() > Rolling;
        Stop();
        return wasMoving;
    }

    bool IDraggable.Follows(Vector2 way) => MathF.Abs(way.Y) >= MathF.Abs(way.X);

    void IDraggable.Drag(in Pointer pointer)
    {
        if (Content.Live is not { } content) return;
        isHeld = hasMoved = true;
        var way = Upright(pointer.Delta);
        var beyond = Beyond(content);
        if (Vector2.Dot(beyond, way) < 0) way *= 1 / (1 + beyond.Length() / 120); // resistance grows with the distance beyond the end
        MoveBy(content, way);
        var seconds = Math.Max(time.UnscaledDelta, 0.001f);
        Velocity = Vector2.Lerp(Velocity, way / seconds, Math.Min(1, seconds * 20));
    }

    void IDraggable.Drop(in Pointer pointer) => isHeld = false;

    protected override void OnDisable()
    {
        isHeld = false;
        Stop();
    }

    protected override void OnLateUpdate()
    {
        if (Content.Live is not { } content || rolling is { IsKilled: false }) return;
        var seconds = time.UnscaledDelta;
        if (isHeld)
        {
            Velocity *= MathF.Exp(-seconds * (hasMoved ? 4 : 12)); // no inertia if the pointer rests before it is released
            hasMoved = false;
            return;
        }
        var beyond = Beyond(content);
        if (beyond == default && Velocity == default) return;
        Velocity *= beyond == default ? MathF.Pow(Inertia, seconds) : MathF.Exp(-seconds * 18);
        if (Velocity.Length() < Standing) Velocity = default;
        var back = beyond.Length() < 0.5f ? beyond : beyond * (1 - MathF.Exp(-seconds * 12));
        MoveBy(content, Velocity * seconds + back);
    }

    private void RollBy(Placement content, Vector2 way, float seconds)
    {
        Stop();
        if (way == default) return;
        rollingTo = content.Position + way;
        if (seconds <= 0) MoveBy(content, way);
        else rolling = Tween.To(content, static c => c.Position, (c, place) => MoveBy(c, place - c.Position), rollingTo, seconds).On(TweenClock.Unscaled);
    }

    private void MoveBy(Placement content, Vector2 way)
    {
        way = Upright(way);
        if (way == default) return;
        content.Position += way;
        Scrolled?.Invoke();
    }

    private static Vector2 Upright(Vector2 way) => way with { X = 0 };

    /// <summary>Limits a movement so that the content stays within its ends.</summary>
    private Vector2 Allowed(Placement content, Vector2 way) => Upright(way + Beyond(content, way));

    /// <summary>Offset to the nearest position at which the content leaves no gap; zero if there is none.</summary>
    private Vector2 Beyond(Placement content, Vector2 moved = default)
    {
        var (edges, window) = (Edges(content), Window);
        var left = window.Left - edges.Left - moved.X; // below 0: a gap on the left
        var right = window.Right - edges.Right - moved.X;
        var bottom = window.Bottom - edges.Bottom - moved.Y;
        var top = window.Top - edges.Top - moved.Y; // above 0: a gap at the top
        return Upright(new(
            left < 0 || edges.Width <= window.Width ? left : Math.Max(0, right),
            top > 0 || edges.Height <= window.Height ? top : Math.Min(0, bottom)));
    }

    /// <summary>The content's rectangle in the coordinates of this object.</summary>
    private static Rect Edges(Placement content)
    {
        var (place, rect) = (content.Transform.Position, content.Rect);
        return rect with { X = place.X + rect.X, Y = place.Y + rect.Y };
    }

    private Vector2 Hidden(Placement content) => Vector2.Max(Vector2.Zero, content.Size - Window.Size);
}
