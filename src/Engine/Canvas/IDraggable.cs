using System.Numerics;
using Farshot.Engine.Input;

namespace Farshot.Engine.Canvas;

/// <summary>A component that reacts to drags which start on its object or inside it.</summary>
public interface IDraggable
{
    /// <summary>Called when the pointer goes down. Returns true when that stopped a movement; such a press does not count as a click.</summary>
    bool Touch() => false;

    /// <summary>Whether it takes a drag in this direction. The innermost object is asked first.</summary>
    bool Follows(Vector2 way);

    void Drag(in Pointer pointer);
    void Drop(in Pointer pointer);
}
