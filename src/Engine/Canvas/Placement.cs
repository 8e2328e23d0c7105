using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>
/// The rectangle of an interface object. Its corners hang on two anchors of the parent's rectangle, so that a screen fits
/// windows of every shape. It owns the object's Transform, whose place is the pivot, in canvas units with y up.
/// Numbers may be set at any time: the layout settles when somebody reads a place, at the latest once a frame.
/// </summary>
public sealed class Placement : Layout
{
    private Vector2 anchorMin = new(0.5f);
    private Vector2 anchorMax = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 position;
    private Vector2 sizeDelta = new(100);

    private Vector2 size;
    private Vector2 anchorPoint; // where Position is measured from, in the parent's space
    private bool isStale = true; // what lies inside must be placed anew
    private bool isStaleBelow = true;
    private bool isArranging;

    /// <summary>The point of the parent (0, 0 is its bottom left) on which the bottom left corner hangs.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    /// <summary>The point of the parent (1, 1 is its top right) on which the top right corner hangs.</summary>
    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    /// <summary>The point of the rectangle that Position places, and around which it turns and grows.</summary>
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>How much larger the rectangle is than the space between its anchors: its size, where they meet in a point.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    /// <summary>The pivot's distance from the anchors. Moving an object costs no layout.</summary>
    public Vector2 Position
    {
        get
        {
            Settle();
            return position;
        }
        set
        {
            position = value;
            if (Object is not null) MoveTransform();
        }
    }

    /// <summary>Sides that follow the content instead of SizeDelta.</summary>
    public Fit Fit { get; set { field = value; Refit(); } }

    /// <summary>The least size of sides that follow the content.</summary>
    public Vector2 LeastSize { get; set { field = value; Refit(); } }

    /// <summary>Inside a group: the part of the spare room that this object takes, relative to the others.</summary>
    public float Share { get; set { field = value; Refit(); } }

    /// <summary>Inside a group: placed by its own anchors, as if the group were not there.</summary>
    public bool IsFree { get; set { field = value; Refit(); } }

    public Vector2 Size
    {
        get
        {
            Settle();
            return size;
        }
    }

    /// <summary>The rectangle as the object itself sees it: its pivot is the origin.</summary>
    public Rect Rect
    {
        get
        {
            Settle();
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Counts everything that changes the look of this object and of what it holds.</summary>
    internal int Look { get; private set; }

    /// <summary>The size at the last layout, for those who draw and hit: the layout has settled by then.</summary>
    internal Vector2 SettledSize => size;

    internal bool IsTop => Parent is null;
    internal bool IsInGroup => Object.Active && !IsFree;

    private Placement? Parent => Object?.Parent?.Transform.Placement;

    /// <summary>Covers the parent, with some room along its edges.</summary>
    public static Placement Fill(Padding room = default) => new()
    {
        AnchorMin = Vector2.Zero,
        AnchorMax = Vector2.One,
        Position = new((room.Left - room.Right) / 2, (room.Bottom - room.Top) / 2),
        SizeDelta = new(-room.Width, -room.Height),
    };

    /// <summary>Hangs at a point of the parent, (0, 0) its bottom left, with the same point of its own.</summary>
    /// <param name="fit">Sides that follow the content instead.</param>
    public static Placement At(float anchorX, float anchorY, float x, float y, float width, float height, Fit fit = Fit.None) => new()
    {
        AnchorMin = new(anchorX, anchorY),
        AnchorMax = new(anchorX, anchorY),
        Pivot = new(anchorX, anchorY),
        Position = new(x, y),
        SizeDelta = new(width, height),
        Fit = fit,
    };

    /// <summary>Hangs an object that has its size already, as At does.</summary>
    public void Hang(float anchorX, float anchorY, float x, float y)
    {
        AnchorMin = AnchorMax = Pivot = new(anchorX, anchorY);
        Position = new(x, y);
    }

    /// <summary>Stands in the middle of the parent, or where a group puts it.</summary>
    public static Placement Sized(float width, float height) => new() { SizeDelta = new(width, height) };

    public static Placement AlongTop(float height, Padding room = default) => Along(1, height, room);
    public static Placement AlongBottom(float height, Padding room = default) => Along(0, height, room);

    /// <summary>The corners on the canvas: bottom left, top left, top right, bottom right.</summary>
    public void WorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        var toWorld = Transform.ToWorld;
        corners[0] = Vector3.Transform(new(rect.Left, rect.Bottom, 0), toWorld);
        corners[1] = Vector3.Transform(new(rect.Left, rect.Top, 0), toWorld);
        corners[2] = Vector3.Transform(new(rect.Right, rect.Top, 0), toWorld);
        corners[3] = Vector3.Transform(new(rect.Right, rect.Bottom, 0), toWorld);
    }

    /// <summary>Asks for a new layout of what lies inside. Only needed when the content changes in a way that nobody else reports.</summary>
    public override void Rearrange()
    {
        var place = this;
        place.isStale = true;
        while (place.Fit is not Fit.None && place.Parent is { } holder) // its own size may follow the content
        {
            place = holder;
            place.isStale = true;
        }
        while (place.Parent is { isStaleBelow: false } above)
        {
            place = above;
            place.isStaleBelow = true;
        }
        Redraw();
    }

    /// <summary>Brings the layout up to date, as reading any place does.</summary>
    public override void Settle()
    {
        var isNeeded = isStale;
        var top = this;
        while (top.Parent is { } parent)
        {
            top = parent;
            isNeeded |= top.isStale;
        }
        if (isNeeded) top.ArrangeTree();
    }

    /// <summary>Says that the object looks different now.</summary>
    public void Redraw()
    {
        for (var place = this; place is not null; place = place.Parent) place.Look++;
    }

    internal override void OnAttached()
    {
        Transform.Layout = this;
        MoveTransform();
        Refit();
    }

    /// <summary>Gives a tree without a parent its size, its bottom left corner at the canvas' origin.</summary>
    internal void FillCanvas(Vector2 canvas)
    {
        (sizeDelta, anchorPoint, position) = (canvas, canvas * pivot, default);
        Resize(canvas);
        MoveTransform();
    }

    /// <summary>Brings everything above and below up to date.</summary>
    internal void SettleAll()
    {
        var top = this;
        while (top.Parent is { } parent) top = parent;
        top.ArrangeTree();
    }

    private void ArrangeTree()
    {
        if (isArranging || !isStale && !isStaleBelow) return;
        isArranging = true;
        Resize(WantedSize(null));
        Arrange();
        isArranging = false;
    }

    /// <summary>The size that the object would like to have inside a group.</summary>
    internal Vector2 WantedSize(float? givenWidth)
    {
        var width = givenWidth ?? (Fit.HasFlag(Fit.Width) ? ContentSize(null).X : sizeDelta.X);
        var height = Fit.HasFlag(Fit.Height) ? ContentSize(width).Y : sizeDelta.Y;
        return new(width, height);
    }

    /// <summary>Places the object inside a group, by its distance from the group's top left corner.</summary>
    internal void PlaceInGroup(float left, float top, Vector2 newSize)
    {
        var holder = Parent!;
        anchorMin = anchorMax = new(0, 1);
        anchorPoint = new Vector2(0, holder.size.Y) - holder.pivot * holder.size;
        position = new(left + pivot.X * newSize.X, -top - (1 - pivot.Y) * newSize.Y);
        Resize(newSize);
        MoveTransform();
    }

    /// <summary>The object was moved through its Transform.</summary>
    internal override void Follow(Vector3 local)
    {
        position = new Vector2(local.X, local.Y) - anchorPoint;
        OnMoved();
    }

    /// <summary>The object looks as before, only elsewhere: that concerns the one that holds it.</summary>
    internal override void OnMoved() => Parent?.Redraw();

    private static Placement Along(float edge, float height, Padding room) => new()
    {
        AnchorMin = new(0, edge),
        AnchorMax = new(1, edge),
        Pivot = new(0.5f, edge),
        Position = new((room.Left - room.Right) / 2, edge == 0 ? room.Bottom : -room.Top),
        SizeDelta = new(-room.Width, height),
    };

    private void Arrange()
    {
        if (isStale)
        {
            isStale = false;
            var group = Object.Get<LayoutGroup>() is { Enabled: true } found ? found : null;
            foreach (var child in Object.Children)
                if (child.Transform.Placement is { } inner && (group is null || !inner.IsInGroup)) inner.PlaceByAnchors();
            if (group is not null) Fault.Guard(group, static g => g.Arrange());
        }
        else if (!isStaleBelow) return;
        isStaleBelow = false;
        foreach (var child in Object.Children) child.Transform.Placement?.Arrange();
    }

    private void PlaceByAnchors()
    {
        var holder = Parent!;
        var (low, high) = (anchorMin * holder.size, anchorMax * holder.size);
        var newSize = high - low + sizeDelta;
        if (Fit.HasFlag(Fit.Width)) newSize.X = ContentSize(null).X;
        if (Fit.HasFlag(Fit.Height)) newSize.Y = ContentSize(newSize.X).Y;
        anchorPoint = low + (high - low) * pivot - holder.pivot * holder.size;
        Resize(newSize);
        MoveTransform();
    }

    private Vector2 ContentSize(float? width)
    {
        var largest = LeastSize;
        foreach (var component in Object.Components)
            if (component is IContent && component.Enabled)
                largest = Vector2.Max(largest, Fault.Guard(component, width, static (content, room) => ((IContent)content).Measure(room)));
        return largest;
    }

    private void Resize(Vector2 newSize)
    {
        if (size == newSize) return;
        size = newSize;
        isStale = true;
        Redraw();
    }

    private void MoveTransform()
    {
        var place = anchorPoint + position;
        var old = Transform.SettledPosition;
        if (place.X == old.X && place.Y == old.Y) return;
        Transform.Place(new(place, old.Z));
        OnMoved();
    }

    private void Change(ref Vector2 number, Vector2 value)
    {
        if (number == value) return;
        number = value;
        Refit();
    }

    /// <summary>The object's own rectangle must be found anew, and so what hangs on it.</summary>
    internal void Refit()
    {
        if (Object is null) return;
        isStale = true;
        if (Parent is { } holder) holder.Rearrange();
        else Redraw();
    }
}
