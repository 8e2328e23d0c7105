namespace Farshot.Engine.Canvas;

/// <summary>Fades an object with all it holds, and says whether it can be touched.</summary>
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

    /// <summary>While false, buttons and fields inside do not react; they still hide what lies behind them.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>While false, touches go through to what lies behind.</summary>
    public bool BlocksHits { get; set; } = true;
}
