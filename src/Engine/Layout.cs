using System.Numerics;

namespace Farshot.Engine;

/// <summary>
/// Base of components that compute the position of their object: the interface's <see cref="Canvas.Placement"/>. A
/// <see cref="Transform"/> with a layout settles it before its position is read.
/// </summary>
public abstract class Layout : Component
{
    /// <summary>Requests a new layout of the children. Only needed when the content changes without another notification.</summary>
    public abstract void Rearrange();

    /// <summary>Brings the layout up to date, as reading any position does.</summary>
    public abstract void Settle();

    /// <summary>Called when the object's position was set through its Transform.</summary>
    internal abstract void Follow(Vector3 local);

    /// <summary>Called when the object was rotated or scaled: the parent has to be drawn again.</summary>
    internal abstract void OnMoved();
}
