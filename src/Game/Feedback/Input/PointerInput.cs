using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;

namespace Farshot.Game.Feedback.Input;

/// <summary>The pointers as they come from the window. Whatever of the interface can be hit counts as touchable.</summary>
public sealed class PointerInput : IInputManager
{
    private readonly Canvas canvas;
    private readonly InputData?[] touches = new InputData?[Pointers.Most];

    public PointerInput(Pointers pointers, Canvas canvas)
    {
        this.canvas = canvas;
        pointers.Changed += Take;
    }

    public event Action<InputData>? OnPointerDown;
    public event Action<InputData>? OnPointerDrag;
    public event Action<InputData>? OnPointerUp;

    private void Take(Pointer pointer)
    {
        if (pointer.Phase is PointerPhase.Began)
        {
            InputData began = new(new(pointer.Position, canvas.Size), canvas.HitTest(pointer.Position));
            touches[pointer.Id] = began;
            OnPointerDown.Raise(began, this);
            return;
        }
        if (touches[pointer.Id] is not { } data) return;
        data.Touch.CurrentPosition = pointer.Position;
        if (pointer.Phase is PointerPhase.Moved) OnPointerDrag.Raise(data, this);
        if (pointer.IsDown) return;
        touches[pointer.Id] = null;
        data.Touch.IsCancelled = pointer.Phase is PointerPhase.Cancelled;
        OnPointerUp.Raise(data, this);
    }
}
