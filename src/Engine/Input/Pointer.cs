using System.Numerics;

namespace Farshot.Engine.Input;

/// <summary>The state of a finger or the mouse in one frame.</summary>
/// <param name="Position">On the canvas, in its units.</param>
/// <param name="Pixels">In the window, from its top left.</param>
/// <param name="Delta">Movement since the last frame, in canvas units.</param>
public readonly record struct Pointer(int Id, PointerPhase Phase, Vector2 Position, Vector2 Pixels, Vector2 Delta)
{
    public bool IsDown => Phase is PointerPhase.Began or PointerPhase.Moved or PointerPhase.Held;
}
