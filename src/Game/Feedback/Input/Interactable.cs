using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Feedback.Input;

/// <summary>
/// Receives pointer events: a button, a card, a whole window, or a scene object with a shape. It blocks the pointer for
/// everything behind it, also while it is not interactable itself. The <see cref="IPressLook"/>s on the same object are down exactly
/// while a release would be a click.
/// </summary>
public class Interactable : Component
{
    private const double Rounding = 1e-6;

    [Inject] private readonly FrameTime time = null!;

    private double pressTime;
    private Touch? press;
    private bool isHeld;
    private bool isShownDown;
    private long clickFrame = -1;

    public bool IsInteractable
    {
        get;
        set
        {
            field = value;
            if (!value) LetGo();
        }
    } = true;

    /// <summary>In pixels: a short press that moved no farther clicks also beside the element.</summary>
    public float ClickThresholdOffset { get; set; } = 5;

    /// <summary>In seconds: the longest short press.</summary>
    public float ClickThresholdTime { get; set; } = 0.5f;

    /// <summary>In seconds: a longer press is a hold.</summary>
    public float HoldThresholdTime { get; set; } = 1;

    /// <summary>A double click counts as one click. For buttons that pay for something, or turn to the next thing to see.</summary>
    public bool MergesDoubleClicks { get; set; }

    /// <summary>The pointer went down on the element and has not been released.</summary>
    public bool IsPressed => press is not null;

    /// <summary>The last pointer event.</summary>
    public InputData InputData { get; private set; }

    /// <summary>Whether a press counts now. After a click none does for the rest of the frame, so that two fingers buy one thing.</summary>
    public bool IsReacting => IsRunning && IsInteractable && clickFrame != time.Frame && !IsInQuietGroup();

    /// <summary>A pointer entered the element, pressed or not.</summary>
    public event Action? OnPointerEnter;

    public event Action? OnPointerExit;
    public event Action? OnPointerDown;
    public event Action? OnPointerDrag;

    /// <summary>Raised once for a press that lasts <see cref="HoldThresholdTime"/>. With a subscriber, such a press is no click.</summary>
    public event Action? OnPointerHold;

    public event Action? OnPointerUp;
    public event Action? OnPointerClick;

    public void SetActive(bool isActive) => Object.Active = isActive;

    public void PointerEnter(in InputData data)
    {
        InputData = data;
        if (!IsReacting) return;
        OnPointerEnter.Raise(this);
    }

    public void PointerExit(in InputData data)
    {
        if (!IsReacting) return;
        InputData = data;
        OnPointerExit.Raise(this);
    }

    public void PointerDown(in InputData data)
    {
        if (!IsReacting) return;
        (press, isHeld, pressTime) = (data.Touch, false, time.Unscaled);
        InputData = data;
        ShowPress(IsClick(data.Touch, isOver: true));
        OnPointerDown.Raise(this);
    }

    public void PointerDrag(in InputData data)
    {
        if (press is null || !IsReacting) return;
        InputData = data;
        OnPointerDrag.Raise(this);
    }

    public void PointerHold(in InputData data)
    {
        if (!IsReacting) return;
        isHeld = true;
        InputData = data;
        OnPointerHold.Raise(this);
    }

    /// <param name="isOver">The release was above this element.</param>
    public void PointerUp(in InputData data, bool isOver)
    {
        var wasPressed = press is not null;
        LetGo();
        if (!wasPressed || !IsReacting) return;
        InputData = data;
        OnPointerUp.Raise(this);
        if (IsClick(data.Touch, isOver)) PointerClick(data);
    }

    public virtual void PointerClick(in InputData data)
    {
        if (!IsReacting) return;
        InputData = data;
        clickFrame = time.Frame;
        OnPointerClick.Raise(this);
    }

    /// <summary>Ends in the frame of the next click.</summary>
    public async Task WaitForClick(CancellationToken cancel = default)
    {
        var isClicked = false;
        OnPointerClick += Hear;
        try { await Wait.Until(() => isClicked, cancel); }
        finally { OnPointerClick -= Hear; }

        void Hear() => isClicked = true;
    }

    /// <summary>Called every frame while the element is pressed.</summary>
    /// <param name="isOver">The pointer is above this element.</param>
    internal void Rest(bool isOver)
    {
        if (press is null) return;
        if (OnPointerHold is not null && !isHeld && time.Unscaled - pressTime >= HoldThresholdTime - Rounding) PointerHold(InputData);
        ShowPress(press is not null && IsReacting && IsClick(press, isOver));
    }

    protected override void OnDisable() => LetGo();

    /// <summary>Whether the release of a press is a click.</summary>
    private bool IsClick(Touch touch, bool isOver)
    {
        if (touch.IsCancelled || isHeld) return false;
        return isOver || time.Unscaled - pressTime <= ClickThresholdTime + Rounding && touch.AbsoluteDelta.Length() <= ClickThresholdOffset;
    }

    /// <summary>Ends the press and its look.</summary>
    private void LetGo()
    {
        press = null;
        ShowPress(false);
    }

    private void ShowPress(bool isDown)
    {
        if (isShownDown == isDown) return;
        isShownDown = isDown;
        foreach (var component in Object.Components)
            if (component is IPressLook look) look.ShowPress(isDown);
    }

    private bool IsInQuietGroup()
    {
        for (var node = Object; node is not null; node = node.Parent)
            if (node.Get<Group>() is { IsInteractable: false }) return true;
        return false;
    }
}
