using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;

namespace Farshot.Game.Feedback.Input;

/// <summary>
/// Leads every finger to the element that it went down on, and tells everybody else of it. What belongs to no element lets
/// the finger through to the scene behind the interface.
/// </summary>
public sealed class InputManager : IInputManager
{
    private const float StandingList = 1; // units a second; a faster one was thrown, not touched

    private readonly Pointers pointers;
    private readonly Canvas canvas;
    private readonly Holds locks = new();
    private readonly InputData?[] touches = new InputData?[Pointers.Most];
    private readonly List<SceneObject> hits = [];

    public InputManager(Pointers pointers, Canvas canvas)
    {
        (this.pointers, this.canvas) = (pointers, canvas);
        pointers.Changed += Take;
        locks.Changed += Switch;
    }

    public event Action<InputData>? OnPointerDown;
    public event Action<InputData>? OnPointerDrag;
    public event Action<InputData>? OnPointerUp;

    public IDisposable Lock() => locks.Take();

    private void Take(Pointer pointer)
    {
        if (locks.IsHeld) return;
        if (touches[pointer.Id] is not { } data)
        {
            if (pointer.IsDown) Press(pointer);
            return;
        }
        data.Touch.CurrentPosition = pointer.Position;
        data = data with { Pointer = pointer };
        if (pointer.IsDown) Drag(data);
        else Release(data, isCancelled: pointer.Phase is not PointerPhase.Ended);
    }

    private void Press(Pointer pointer)
    {
        InputData data = new(pointer, new(pointer.Position, canvas.Size), Find(pointer));
        touches[pointer.Id] = data;
        OnPointerDown.Raise(data, this);
        data.Interactable.Live?.PointerDown(data);
    }

    private void Drag(in InputData data)
    {
        OnPointerDrag.Raise(data, this);
        data.Interactable.Live?.PointerDrag(data);
    }

    private void Release(in InputData data, bool isCancelled)
    {
        touches[data.Pointer.Id] = null;
        data.Touch.IsCancelled = isCancelled;
        OnPointerUp.Raise(data, this);
        data.Interactable.Live?.PointerUp(data, isOver: Find(data.Pointer) == data.Interactable && !IsOverRollingList());
    }

    /// <summary>The element to which the topmost part of the interface under a finger belongs.</summary>
    private Interactable? Find(in Pointer pointer)
    {
        hits.Clear();
        canvas.HitTest(pointer.Position, hits);
        return hits.Count > 0 ? hits[0].GetInParents<Interactable>() : null;
    }

    private bool IsOverRollingList() => hits.Exists(static hit => hit.GetInParents<ScrollView>() is { } list && list.Velocity.Length() > StandingList);

    private void Switch(bool isLocked)
    {
        for (var id = 0; id < Pointers.Most; id++)
        {
            if (isLocked && touches[id] is { } data) Release(data, isCancelled: true);
            else if (!isLocked && pointers[id] is { IsDown: true } pointer) Press(pointer); // it stayed down all the while
        }
    }
}
