using System.Numerics;

namespace Farshot.Engine.Input;

/// <summary>
/// Pointer input: the fingers on the screen and the mouse, which is number 0 like the first finger. The window, or a test,
/// reports events as they happen; the game sees one step of each pointer a frame, so that no short tap gets lost.
/// </summary>
public sealed class Pointers
{
    /// <summary>Highest number of simultaneous pointers.</summary>
    public const int Most = 10;

    private readonly Slot[] slots = [.. Enumerable.Range(0, Most).Select(static id => new Slot(id))];

    private (Vector2 Pixels, float Notches) wheel;

    /// <summary>Converts pixels of the window to canvas units.</summary>
    public Func<Vector2, Vector2> ToCanvas { get; set; } = static pixels => new(pixels.X, 1920 - pixels.Y);

    /// <summary>Raised in the input step of the frame for every changed pointer, in the order of their numbers.</summary>
    public event Action<Pointer>? Changed;

    /// <summary>Raised when the mouse wheel is turned, with the position on the canvas and the number of notches; up is positive.</summary>
    public event Action<Vector2, float>? WheelTurned;

    /// <summary>The present state of a pointer; null if there is none of this number.</summary>
    public Pointer? this[int id] => slots[id].Now;

    /// <summary>Presses a finger, or moves it if it is pressed already.</summary>
    public void Press(int id, Vector2 pixels) => slots[id].Add(new(PointerPhase.Began, pixels));

    public void Release(int id, Vector2 pixels) => slots[id].Add(new(PointerPhase.Ended, pixels));

    /// <summary>Taps once with a free pointer. Several taps in one frame are processed one after the other.</summary>
    public void Click(Vector2 pixels)
    {
        Press(Most - 1, pixels);
        Release(Most - 1, pixels);
    }

    /// <summary>Moves the mouse while no button is pressed.</summary>
    public void Hover(int id, Vector2 pixels) => slots[id].Add(new(PointerPhase.Hovering, pixels));

    public void TurnWheel(Vector2 pixels, float notches) => wheel = (pixels, wheel.Notches + notches);

    /// <summary>Cancels every press, for instance when the window loses the focus.</summary>
    public void CancelAll()
    {
        foreach (var slot in slots) slot.Cancel();
    }

    public void Update()
    {
        foreach (var slot in slots)
            if (slot.Step(ToCanvas)) Changed.Raise(slot.Now!.Value, this);
        if (wheel.Notches != 0) WheelTurned?.Invoke(ToCanvas(wheel.Pixels), wheel.Notches);
        wheel = default;
    }

    private readonly record struct Report(PointerPhase Phase, Vector2 Pixels);

    private sealed class Slot(int id)
    {
        private readonly Queue<Report> reports = new();
        private Report last;

        public Pointer? Now { get; private set; }

        public void Add(Report report)
        {
            if (report == last) return;
            last = report;
            reports.Enqueue(report);
        }

        public void Cancel()
        {
            if (last.Phase is PointerPhase.Began) Add(last with { Phase = PointerPhase.Cancelled });
        }

        /// <summary>Consumes reports up to the next press or release. Returns whether the pointer has changed.</summary>
        public bool Step(Func<Vector2, Vector2> toCanvas)
        {
            var before = Now;
            var wasDown = before?.IsDown ?? false;
            if (reports.Count == 0)
            {
                Now = before?.Phase switch
                {
                    null or PointerPhase.Ended or PointerPhase.Cancelled => null,
                    PointerPhase.Hovering => before.Value with { Delta = default },
                    _ => before.Value with { Phase = PointerPhase.Held, Delta = default },
                };
                return false;
            }
            Report report;
            do report = reports.Dequeue();
            while (reports.Count > 0 && report.Phase is PointerPhase.Began == wasDown);

            var phase = report.Phase switch
            {
                PointerPhase.Began when wasDown => PointerPhase.Moved,
                PointerPhase.Ended or PointerPhase.Cancelled when !wasDown => PointerPhase.Hovering,
                _ => report.Phase,
            };
            var position = toCanvas(report.Pixels);
            Now = new(id, phase, position, report.Pixels, before is { } old ? position - old.Position : default);
            return true;
        }
    }
}
