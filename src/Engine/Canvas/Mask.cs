namespace Farshot.Engine.Canvas;

/// <summary>Shows its children only inside its rectangle, or only where its own graphic is drawn.</summary>
public sealed class Mask : Component
{
    /// <summary>Rounds the corners.</summary>
    public float Radius
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>Cuts the children out by the shape of the object's graphic, which is not seen itself. Costs a layer.</summary>
    public bool UsesGraphic { get; set; }

    protected override void OnEnable() => Redraw();
    protected override void OnDisable() => Redraw();

    private void Redraw() => Object?.Transform.Placement?.Redraw();
}
