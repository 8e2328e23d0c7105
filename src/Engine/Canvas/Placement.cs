using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Rectangle layout of an interface object. Its corners are attached to two anchors of the parent's rectangle, so that a screen fits
/// windows of every shape. It controls the object's Transform, whose position is the pivot, in canvas units with y up. Properties may
/// be set at any time: the layout is updated when a position is read, at the latest once per frame.
/// </summary>
public sealed class Placement : Layout
{
    private Vector2 anchorMin = new(0.5f);
    private Vector2 anchorMax = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 position;
    private Vector2 sizeDelta = new(100);

    private Vector2 size;
    private Vector2 anchorPoint; // origin of Position, in the parent's space
    private bool isStale = true; // the layout of the children is out of date
    private bool isStaleBelow = true;
    private bool isArranging;

    /// <summary>The anchor of the bottom left corner, relative to the parent: (0, 0) is its bottom left.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    /// <summary>The anchor of the top right corner, relative to the parent: (1, 1) is its top right.</summary>
    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    /// <summary>The point of the rectangle to which Position refers, and the centre of rotation and scaling.</summary>
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>The size relative to the space between the anchors; equal to the size if both anchors are the same point.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    /// <summary>Offset of the pivot from the anchors. Changing it needs no new layout.</summary>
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

    /// <summary>Smallest size of the sides that follow the content.</summary>
    public Vector2 LeastSize { get; set { field = value; Refit(); } }

    /// <summary>In a layout group: weight of this object when spare room is distributed.</summary>
    public float Share { get; set { field = value; Refit(); } }

    /// <summary>In a layout group: ignored by the group and placed by its own anchors.</summary>
    public bool IsFree { get; set { field = value; Refit(); } }

    public Vector2 Size
    {
        get
        {
            Settle();
            return size;
        }
    }

    /// <summary>The rectangle in local coordinates, with the pivot as origin.</summary>
    public Rect Rect
    {
        get
        {
            Settle();
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Version number of the appearance of this object and its children.</summary>
    internal int Look { get; private set; }

    /// <summary>The size of the last layout, for drawing and hit tests, which run after it.</summary>
    internal Vector2 SettledSize => size;

    internal bool IsTop => Parent is null;
    internal bool IsInGroup => Object.Active && !IsFree;

    private Placement? Parent => Object?.Parent?.Transform.Placement;

    /// <summary>Fills the parent, with some padding.</summary>
    public static Placement Fill(Padding room = default) => new()
    {
        AnchorMin = Vector2.Zero,
        AnchorMax = Vector2.One,
        Position = new((room.Left - room.Right) / 2, (room.Bottom - room.Top) / 2),
        SizeDelta = new(-room.Width, -room.Height),
    };

    /// <summary>Attaches a point of the rectangle to the same point of the parent; (0, 0) is the bottom left.</summary>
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

    /// <summary>Attaches an object that has its size already, like At.</summary>
    public void Hang(float anchorX, float anchorY, float x, float y)
    {
        AnchorMin = AnchorMax = Pivot = new(anchorX, anchorY);
        Position = new(x, y);
    }

    /// <summary>A fixed size, centred in the parent or placed by a layout group.</summary>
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

    /// <summary>Requests a new layout of the children. Only needed after changes of the content that are not detected automatically.</summary>
    public override void Rearrange()
    {
        var place = this;
        place.isStale = true;
        while (place.Fit is not Fit.None && place.Parent is { } holder) // the size of a parent may follow its content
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

    /// <summary>Updates the layout now; reading a position does the same.</summary>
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

    /// <summary>Marks the object as changed.</summary>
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

    /// <summary>Sets the size of a root object, with its bottom left corner at the canvas' origin.</summary>
    internal void FillCanvas(Vector2 canvas)
    {
        (sizeDelta, anchorPoint, position) = (canvas, canvas * pivot, default);
        Resize(canvas);
        MoveTransform();
    }

    /// <summary>Updates the layout of all parents and children.</summary>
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

    /// <summary>The preferred size inside a layout group.</summary>
    internal Vector2 WantedSize(float? givenWidth)
    {
        var width = givenWidth ?? (Fit.HasFlag(Fit.Width) ? ContentSize(null).X : sizeDelta.X);
        var height = Fit.HasFlag(Fit.Height) ? ContentSize(width).Y : sizeDelta.Y;
        return new(width, height);
    }

    /// <summary>Called by the layout group, with the distance from its top left corner.</summary>
    internal void PlaceInGroup(float left, float top, Vector2 newSize)
    {
        var holder = Parent!;
        anchorMin = anchorMax = new(0, 1);
        anchorPoint = new Vector2(0, holder.size.Y) - holder.pivot * holder.size;
        position = new(left + pivot.X * newSize.X, -top - (1 - pivot.Y) * newSize.Y);
        Resize(newSize);
        MoveTransform();
    }

    /// <summary>Called when the object was moved through its Transform.</summary>
    internal override void Follow(Vector3 local)
    {
        position = new Vector2(local.X, local.Y) - anchorPoint;
        OnMoved();
    }

    /// <summary>A move does not change the object's own appearance, only the parent's.</summary>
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
            if (group is not null) ErrorIsolation.Guard(group, static g => g.Arrange());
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
                largest = Vector2.Max(largest, ErrorIsolation.Guard(component, width, static (content, room) => ((IContent)content).Measure(room)));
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

    /// <summary>Invalidates the object's own rectangle and everything that depends on it.</summary>
    internal void Refit()
    {
        if (Object is null) return;
        isStale = true;
        if (Parent is { } holder) holder.Rearrange();
        else Redraw();
    }
}
