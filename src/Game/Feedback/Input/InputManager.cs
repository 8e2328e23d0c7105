using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Engine.Physics;

namespace Farshot.Game.Feedback.Input;

/// <summary>
/// Dispatches pointer events to the <see cref="Interactable"/> under the pointer; a press captures the pointer until release.
/// Where no element of the interface is hit, the ray continues to the scene behind it. The second press of a double click is
/// ignored if the first has opened, closed or moved something, so that it does not hit what lies there now.
/// </summary>
public sealed class InputManager : ITick
{
    private const float StandingList = 1; // units a second; a faster list is scrolling by itself
    private const double DoubleClickSeconds = 0.4;
    private const double MergedSeconds = 0.25; // shorter, since players buy several things with quick clicks
    private const int DoubleClickFrames = 3; // or so many: a screen that opens slowly must not let the second press through
    private const float DoubleClickDistance = 40; // canvas units

    private readonly Pointers pointers;
    private readonly Canvas canvas;
    private readonly CanvasInput drags;
    private readonly CameraList cameras;
    private readonly PhysicsSpace physics;
    private readonly CountedLock locks = new();
    private readonly Finger[] fingers = [.. Enumerable.Range(0, Pointers.Most).Select(static _ => new Finger())];
    private readonly List<SceneObject> hits = [];
    private readonly FrameTime time;
    private (Interactable? Element, Vector2 Position, double Time, long Frame) lastClick;

    public InputManager(Pointers pointers, Canvas canvas, CanvasInput drags, CameraList cameras, PhysicsSpace physics, FrameTime time)
    {
        this.pointers = pointers;
        this.canvas = canvas;
        this.drags = drags;
        this.cameras = cameras;
        this.physics = physics;
        this.time = time;
        pointers.Changed += Take;
        locks.Changed += Switch;
    }

    public event Action<InputData>? OnPointerDown;
    public event Action<InputData>? OnPointerDrag;

    /// <summary>A press was released or cancelled.</summary>
    public event Action<InputData>? OnPointerUp;

    /// <summary>Blocks input until the result is disposed. Running presses are cancelled, without a click.</summary>
    public IDisposable Lock() => locks.Take();

    /// <summary>Updates held presses: a resting pointer raises no events, but its element measures the time.</summary>
    public void Tick()
    {
        for (var id = 0; id < fingers.Length; id++)
            if (fingers[id] is { IsDown: true, Selected.Live: { } pressed } && pointers[id] is { } pointer)
                pressed.Rest(isOver: Find(pointer) == pressed); // something may have covered it
    }

    private void Take(Pointer pointer)
    {
        if (locks.IsHeld) return;
        var finger = fingers[pointer.Id];
        if (finger.Touch is null || pointer.IsDown && !finger.IsDown) finger.Touch = new(pointer, canvas.Size);
        finger.Touch.MoveTo(pointer);
        finger.Touch.IsCancelled |= drags.IsDrag(pointer.Id);
        Move(finger, pointer);
        if (pointer.IsDown && !finger.IsDown) Press(finger, pointer);
        else if (pointer.IsDown) Drag(finger, pointer);
        else if (finger.IsDown) Release(finger, pointer, isCancelled: pointer.Phase is not PointerPhase.Ended);
    }

    private void Move(Finger finger, in Pointer pointer)
    {
        var found = Find(pointer);
        InputData data = new(pointer, finger.Touch!, found);
        var (left, isNew) = (finger.Current.Live, !finger.IsKnown);
        (finger.Current, finger.IsKnown) = (found, true); // always assigned: the old one may have been destroyed
        if (left != found && !isNew)
        {
            left?.PointerExit(data);
            found?.PointerEnter(data);
        }
    }

    private void Press(Finger finger, in Pointer pointer)
    {
        var isIgnored = IsSecondOfDoubleClick(finger.Current, pointer);
        (finger.IsDown, finger.Selected) = (true, isIgnored ? null : finger.Current);
        if (isIgnored) return;
        InputData data = new(pointer, finger.Touch!, finger.Selected);
        OnPointerDown.Raise(data, this);
        finger.Selected.Live?.PointerDown(data);
    }

    private void Drag(Finger finger, in Pointer pointer)
    {
        InputData data = new(pointer, finger.Touch!, finger.Selected.Live);
        OnPointerDrag.Raise(data, this);
        data.Interactable.Live?.PointerDrag(data);
    }

    private void Release(Finger finger, in Pointer pointer, bool isCancelled)
    {
        finger.IsDown = false;
        finger.Touch!.IsCancelled |= isCancelled || IsOverMovingList(pointer);
        InputData data = new(pointer, finger.Touch, finger.Selected.Live);
        if (!finger.Touch.IsCancelled && finger.Current == data.Interactable && CountsAsClick(data.Interactable))
            lastClick = (data.Interactable, pointer.Position, time.Unscaled, time.Frame);
        OnPointerUp.Raise(data, this);
        data.Interactable.Live?.PointerUp(data, isOver: finger.Current == data.Interactable);
    }

    /// <summary>A background does nothing, nor does a disabled button, unless the click before has disabled it.</summary>
    private bool CountsAsClick(Interactable? element) => element is { IsReacting: true } || element == lastClick.Element;

    private bool IsSecondOfDoubleClick(Interactable? target, in Pointer pointer)
    {
        if (target is null || lastClick.Element is null || Vector2.Distance(pointer.Position, lastClick.Position) > DoubleClickDistance) return false;
        var seconds = time.Unscaled - lastClick.Time;
        return target == lastClick.Element ? target.MergesDoubleClicks && seconds < MergedSeconds
            : seconds < DoubleClickSeconds || time.Frame - lastClick.Frame <= DoubleClickFrames;
    }

    /// <summary>Hit test: the element that owns the topmost part of the interface under a pointer, or else the scene object seen there.</summary>
    private Interactable? Find(in Pointer pointer)
    {
        hits.Clear();
        canvas.HitTest(pointer.Position, hits);
        if (hits.Count > 0 && hits[0].GetInParents<Interactable>() is { } element) return element;
        if (cameras.Main is not { } camera) return null;
        var (eye, sight) = camera.RayThrough(pointer.Pixels);
        return physics.Raycast(eye, sight, camera.Far) is { } hit ? (hit.Body?.Object ?? hit.Object).Get<Interactable>() : null;
    }

    /// <summary>The pointer was released over a list that is still scrolling, which is no click. What covers the list can be clicked.</summary>
    private bool IsOverMovingList(in Pointer pointer) =>
        canvas.HitTest(pointer.Position)?.GetInParents<ScrollView>() is { } list && list.Velocity.Length() > StandingList;

    private void Switch(bool isLocked)
    {
        for (var id = 0; id < fingers.Length; id++)
        {
            if (isLocked && fingers[id].IsDown) Release(fingers[id], pointers[id] ?? new() { Id = id }, isCancelled: true);
            else if (!isLocked && pointers[id] is { IsDown: true } pointer) Take(pointer); // it was pressed during the lock
        }
    }

    private sealed class Finger
    {
        /// <summary>The present or last press; for a mouse that has not been pressed yet, its position.</summary>
        public Touch? Touch { get; set; }
        public bool IsDown { get; set; }

        /// <summary>It has been seen before: where it appears first, it enters nothing.</summary>
        public bool IsKnown { get; set; }

        /// <summary>The element under the pointer.</summary>
        public Interactable? Current { get; set; }

        /// <summary>The element of the last press.</summary>
        public Interactable? Selected { get; set; }
    }
}
