using System.Numerics;

namespace Farshot.Engine.Canvas;

public enum FillFrom { Left, Right, Bottom, Top, Around }

/// <summary>Something that an interface object draws inside its rectangle.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set => Set(ref field, value); } = Color.White;

    [NotAuthored] // it is part of the colour
    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    /// <summary>Touches end here; without it they go through.</summary>
    public bool IsHitTarget { get; set; } = true;

    /// <summary>The part of the graphic that is shown, from 0 to 1: a bar, or the clock of a cooldown. It is cut, never squeezed.</summary>
    public float FillAmount { get; set => Set(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>Where the filling begins; "around" turns clockwise from the top.</summary>
    public FillFrom FillFrom { get; set => Set(ref field, value); }

    /// <summary>False for graphics that draw their own end where the filling stops.</summary>
    protected internal virtual bool IsCutByFilling => true;

    /// <summary>Draws into a box that begins at (0, 0), y down.</summary>
    protected internal abstract void Draw(Painter painter, float width, float height);

    /// <summary>Whether a point of the rectangle, measured as in Draw, belongs to the graphic.</summary>
    protected internal virtual bool Hits(Vector2 point, float width, float height) => true;

    /// <summary>Says that the graphic looks different now.</summary>
    protected void Redraw() => Object?.Transform.Placement?.Redraw();

    protected override void OnEnable() => Redraw();
    protected override void OnDisable() => Redraw();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }
}
