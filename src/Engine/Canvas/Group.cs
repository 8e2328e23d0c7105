namespace Farshot.Engine.Canvas;

/// <summary>Opacity and interactability of an object with all its children.</summary>
public sealed class Group : Component
{
    public float Alpha
    {
        get;
        set
        {
            field = value;
            Object?.Transform.Placement?.OnMoved();
        }
    } = 1;

    /// <summary>While false, buttons and fields inside do not react, but still block touches to objects behind them.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>While false, touches pass through to the objects behind.</summary>
    public bool BlocksHits { get; set; } = true;
}
