using System.Numerics;
using Farshot.Engine.Input;

namespace Farshot.Engine.Canvas;

/// <summary>A component that follows a pointer which was put down on its object or inside it.</summary>
public interface IDraggable
{
    /// <summary>A pointer was put down. Returns true when that stopped a movement; such a press is no click.</summary>
    bool Touch() => false;

    /// <summary>Whether it follows a pointer that leaves this way. The innermost object is asked first.</summary>
    bool Follows(Vector2 way);

    void Drag(in Pointer pointer);
    void Drop(in Pointer pointer);
}
