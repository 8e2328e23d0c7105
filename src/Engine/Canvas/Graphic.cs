using System.Numerics;

namespace Farshot.Engine.Canvas;

public enum FillFrom { Left, Right, Bottom, Top, Around }

/// <summary>Base of the components that draw inside the rectangle of an interface object.</summary>
public abstract class Graphic : Component
{
    private int version;

    public Color Color { get; set => Set(ref field, value); } = Color.White;

    [NotAuthored] // part of the colour
    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    /// <summary>Whether the graphic receives touches; otherwise they pass through.</summary>
    public bool IsHitTarget { get; set; } = true;

    /// <summary>The visible part of the graphic, from 0 to 1, as in a progress bar or a radial cooldown. It is clipped, not scaled.</summary>
    public float FillAmount { get; set => Set(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>Where the filling begins; radial filling runs clockwise from the top.</summary>
    public FillFrom FillFrom { get; set => Set(ref field, value); }

    /// <summary>False for graphics that draw the end of their filling themselves.</summary>
    protected internal virtual bool IsCutByFilling => true;

    /// <summary>Whether it fills its whole rectangle with opaque colours.</summary>
    protected internal virtual bool IsOpaque => false;

    /// <summary>How far it draws beyond its rectangle, in canvas units: contours, shadows, badges.</summary>
    protected internal virtual float Overhang => 80;

    /// <summary>Counts the changes of its appearance.</summary>
    internal virtual int Version => version;

    /// <summary>Draws into a box with its top left corner at (0, 0), y down.</summary>
    protected internal abstract void Draw(Painter painter, float width, float height);

    /// <summary>Whether a point of the rectangle, in the coordinates of Draw, hits the graphic.</summary>
    protected internal virtual bool Hits(Vector2 point, float width, float height) => true;

    /// <summary>Marks the graphic as changed: what has not changed may not be drawn again.</summary>
    protected void Redraw()
    {
        version++;
        Object?.Transform.Placement?.Redraw();
    }

    protected override void OnEnable() => Redraw();
    protected override void OnDisable() => Redraw();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }
}
