namespace Farshot.Engine.Canvas;

/// <summary>Shows its children only inside its rectangle.</summary>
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

    protected override void OnEnable() => Redraw();
    protected override void OnDisable() => Redraw();

    private void Redraw() => Object?.Transform.Placement?.Redraw();
}
