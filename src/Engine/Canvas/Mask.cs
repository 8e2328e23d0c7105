namespace Farshot.Engine.Canvas;

/// <summary>Clips its children to its rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>Radius of the corners.</summary>
    public float Radius
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    protected override void OnEnable() => Redraw();
    protected override void OnDisable() => Redraw();

    private void Redraw() => Object?.Transform.Placement?.Redraw();
}
