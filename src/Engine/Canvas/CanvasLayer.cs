namespace Farshot.Engine.Canvas;

/// <summary>
/// A sorting layer of the interface: layers of a higher order are drawn on top. At the top of a scene it fills the canvas; further
/// down it takes its part of the tree out of the drawing order of its surroundings.
/// </summary>
public sealed class CanvasLayer : Component
{
    private Canvas? canvas;

    public int Order
    {
        get;
        set
        {
            field = value;
            if (IsRunning) canvas?.Sort();
        }
    }

    [Inject]
    private void Construct(Canvas canvas) => this.canvas = canvas;

    protected override void OnEnable()
    {
        canvas?.Add(this);
        Transform.Placement?.Redraw();
    }

    protected override void OnDisable()
    {
        canvas?.Remove(this);
        Transform.Placement?.Redraw();
    }
}
