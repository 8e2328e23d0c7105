using System.Numerics;
using Farshot.Engine.Input;

namespace Farshot.Engine.Canvas;

/// <summary>
/// Dispatches pointer events to the interactive components of the canvas, such as buttons, sliders and scroll views. After a short
/// distance a press becomes a drag, which cancels the press of the button below.
/// </summary>
public sealed class CanvasInput
{
    private const float DragStart = 16; // canvas units: tolerance for a tap that is not quite still

    private readonly Canvas canvas;
    private readonly Pointers pointers;
    private readonly Touch[] touches = new Touch[Pointers.Most];

    public CanvasInput(Canvas canvas, Pointers pointers)
    {
        (this.canvas, this.pointers) = (canvas, pointers);
        pointers.Changed += Take;
        pointers.WheelTurned += Turn;
    }

    /// <summary>The present or last press of a pointer belongs to a list or a slider: it moves one, or it stopped a moving list.</summary>
    public bool IsDrag(int pointer) => touches[pointer].IsDrag;

    /// <summary>Clicks what lies at a position of the window, without a press before it.</summary>
    /// <param name="screenPosition">In pixels from the top left; by default that of the mouse.</param>
    public void SimulatePointerClick(Vector2? screenPosition = null)
    {
        var pixels = screenPosition ?? pointers[0]?.Pixels ?? default;
        Pointer pointer = new(0, PointerPhase.Ended, canvas.FromPixels(pixels), pixels, default);
        foreach (var part in PartsOf(Find<IPressable>(canvas.HitTest(pointer.Position))))
            if (IsOn(part)) part.Release(pointer, isClick: true);
    }

    private void Take(Pointer pointer)
    {
        ref var touch = ref touches[pointer.Id];
        switch (pointer.Phase)
        {
            case PointerPhase.Began:
                Begin(ref touch, pointer);
                break;
            case PointerPhase.Moved:
                Move(ref touch, pointer);
                break;
            case PointerPhase.Ended or PointerPhase.Cancelled:
                End(ref touch, pointer);
                break;
        }
    }

    private void Begin(ref Touch touch, in Pointer pointer)
    {
        var hit = canvas.HitTest(pointer.Position);
        touch = new(pointer.Position, hit, Find<IPressable>(hit));
        for (var node = Find<IDraggable>(hit); node is not null; node = Find<IDraggable>((node as Component)!.Object.Parent))
            if (node.Touch()) (touch.Pressed, touch.IsDrag) = (null, true);
        foreach (var part in PartsOf(touch.Pressed))
            if (IsOn(part)) part.Press(pointer);
    }

    private static void Move(ref Touch touch, in Pointer pointer)
    {
        var way = pointer.Position - touch.Start;
        if (touch.Dragged is null && !touch.IsDecided && way.Length() > DragStart)
        {
            touch.IsDecided = true;
            touch.Dragged = Find<IDraggable>(touch.Hit);
            while (touch.Dragged is { } candidate && !candidate.Follows(way)) touch.Dragged = Find<IDraggable>((candidate as Component)!.Object.Parent);
            touch.IsDrag |= touch.Dragged is not null;
            if (touch.Dragged is not null && touch.Dragged != touch.Pressed)
            {
                foreach (var part in PartsOf(touch.Pressed)) part.Release(pointer, isClick: false);
                touch.Pressed = null;
            }
        }
        touch.Dragged.Live?.Drag(pointer);
    }

    private void End(ref Touch touch, in Pointer pointer)
    {
        var (pressed, dragged) = (touch.Pressed.Live, touch.Dragged.Live);
        touch = new() { IsDrag = touch.IsDrag };
        dragged?.Drop(pointer);
        var isClick = pointer.Phase is PointerPhase.Ended && pressed is not null && Find<IPressable>(canvas.HitTest(pointer.Position)) == pressed;
        foreach (var part in PartsOf(pressed)) part.Release(pointer, isClick && IsOn(part));
    }

    /// <summary>All components on an object that react to the press.</summary>
    private static List<IPressable> PartsOf(IPressable? pressed) =>
        pressed.Live is Component component ? [.. component.Object.Components.OfType<IPressable>()] : [];

    private static bool IsOn(IPressable part) => part is Component { IsRunning: true };

    private void Turn(Vector2 position, float notches)
    {
        for (var node = canvas.HitTest(position); node is not null; node = node.Parent)
        {
            if (node.Get<ScrollView>() is not { IsRunning: true } view) continue;
            view.Roll(notches);
            return;
        }
    }

    /// <summary>The nearest such component on the object or its parents, unless a group in between is not interactable.</summary>
    private static T? Find<T>(SceneObject? node) where T : class
    {
        T? found = null;
        for (; node is not null; node = node.Parent)
        {
            if (node.Get<Group>() is { IsInteractable: false }) return null;
            if (found is null && node.Get<T>() is Component { IsRunning: true } component) found = component as T;
        }
        return found;
    }

    private record struct Touch(Vector2 Start, SceneObject? Hit, IPressable? Pressed)
    {
        public IDraggable? Dragged { get; set; }

        /// <summary>The target of the drag has been chosen; there may be none.</summary>
        public bool IsDecided { get; set; }
        public bool IsDrag { get; set; }
    }
}
