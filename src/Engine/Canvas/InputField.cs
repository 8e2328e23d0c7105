/*
 * Edits one line of text while it has the focus. A click calls Begin, which subscribes to the
 * keyboard and the pointers; typed text then reaches Write and keys reach Edit, until End
 * unsubscribes and raises Submitted. Both change the text through the Text setter, which filters
 * it and raises Changed, and both move the caret index, which must stay within the text. Show
 * brings label, hint and caret in line with that state.
 */
using System.Globalization;
using Farshot.Engine.Input;
using Farshot.Engine.Text;

namespace Farshot.Engine.Canvas;

/// <summary>Text field of one line; gets the focus by a click.</summary>
public sealed class InputField : Component, IPressable
{
    private const double Blink = 0.5; // seconds

    [Inject] private readonly Keyboard keyboard = null!;
    [Inject] private readonly Pointers pointers = null!;
    [Inject] private readonly Canvas canvas = null!;
    [Inject] private readonly FrameTime time = null!;

    private int place; // index of the caret in the text
    /// <summary>
    /// Unscaled time of the last Show; blinking restarts from it, so the caret is visible right
    /// after an edit or a move.
    /// </summary>
    private double shownSince;

    /// <summary>Shows the text, aligned to the left.</summary>
    public Label? Label { get; set; }

    /// <summary>Placeholder, shown while the text is empty.</summary>
    public SceneObject? Hint { get; set; }

    /// <summary>The caret, a child of the label.</summary>
    public Placement? Caret { get; set; }

    /// <summary>
    /// Counts chars, so an emoji uses up two or more. A lower value does not shorten the present
    /// text until Text is next set.
    /// </summary>
    public int MostLetters { get; set; } = 100;

    /// <summary>Filter of the accepted characters.</summary>
    public Func<char, bool> Accepts { get; set; } = static letter => !char.IsControl(letter);

    public string Text
    {
        get;
        set
        {
            value = string.Concat((value ?? "").Where(Accepts).Take(MostLetters));
            if (field == value) return;
            field = value;
            // Must precede Show, which slices the text up to the caret and would throw if it lay
            // beyond a shortened text.
            place = Math.Min(place, value.Length);
            Show();
            Changed?.Invoke(value);
        }
    } = "";

    /// <summary>Whether the field has the keyboard focus.</summary>
    public bool IsWriting { get; private set; }

    public event Action<string>? Changed;

    /// <summary>Raised when the player finishes the input with Enter or a touch outside.</summary>
    public event Action<string>? Submitted;

    public void Begin()
    {
        if (IsWriting || !IsRunning) return;
        IsWriting = true;
        place = Text.Length;
        keyboard.Typed += Write;
        keyboard.Pressed += Edit;
        pointers.Changed += LeaveOnTouchElsewhere;
        Show();
    }

    /// <summary>
    /// Also runs for Escape, Tab and disabling, so these submit the text too. IsWriting is cleared
    /// before Submitted, so a handler may call Begin again.
    /// </summary>
    public void End()
    {
        if (!IsWriting) return;
        IsWriting = false;
        keyboard.Typed -= Write;
        keyboard.Pressed -= Edit;
        pointers.Changed -= LeaveOnTouchElsewhere;
        Show();
        Submitted?.Invoke(Text);
    }

    public void Press(in Pointer pointer) { }

    public void Release(in Pointer pointer, bool isClick)
    {
        if (isClick) Begin();
    }

    protected override void OnEnable() => Show();
    protected override void OnDisable() => End();

    protected override void OnUpdate()
    {
        // Visible for the first half of each second: at 0.3 s shown, at 0.7 s hidden, at 1.2 s
        // shown again.
        Caret.Live?.Object.Active = IsWriting && (time.Unscaled - shownSince) % (2 * Blink) < Blink;
    }

    private void Write(string text)
    {
        // Cuts the insertion rather than the end of the text: with 98 of 100 chars used, pasting
        // five inserts two.
        var written = string.Concat(text.Where(Accepts).Take(MostLetters - Text.Length));
        Text = Text.Insert(place, written);
        place += written.Length;
        Show();
    }

    private void Edit(Key key)
    {
        switch (key)
        {
            case Key.Enter or Key.Escape or Key.Tab:
                End();
                return;
            case Key.Backspace when place > 0:
                var end = place;
                place = Previous();
                Text = Text.Remove(place, end - place);
                break;
            case Key.Delete when place < Text.Length:
                Text = Text.Remove(place, Next() - place);
                break;
        }
        place = key switch
        {
            Key.Left => Previous(),
            Key.Right => Next(),
            Key.Home => 0,
            Key.End => Text.Length,
            _ => place,
        };
        Show();
    }

    /// <summary>Where the letter before the caret begins. An emoji is one letter of several characters.</summary>
    private int Previous()
    {
        var start = 0;
        // Walks from the start because letter lengths are only known forwards. For "a" and a
        // two-char emoji with the caret at 3, start goes 0, 1 and 1 is returned.
        for (var next = 0; next < place; next += StringInfo.GetNextTextElementLength(Text, next)) start = next;
        return start;
    }

    private int Next() => place + StringInfo.GetNextTextElementLength(Text, place);

    private void LeaveOnTouchElsewhere(Pointer pointer)
    {
        if (pointer.Phase is not PointerPhase.Began) return;
        // Climbs the parents, so a touch on a child such as the label counts as inside.
        for (var hit = canvas.HitTest(pointer.Position); hit is not null; hit = hit.Parent)
            if (hit == Object) return;
        End();
    }

    private void Show()
    {
        shownSince = time is null ? 0 : time.Unscaled;
        Hint.Live?.Active = Text.Length == 0;
        if (Label.Live is not { } label) return;
        label.Text = RichText.Plain(Text);
        // WidthOf measures at full size, hence the factor: 100 units at scale 0.8 put the caret at
        // 80. The label needs its new text first, as DrawnScale depends on it.
        if (Caret.Live is { } caret) caret.Position = caret.Position with { X = label.WidthOf(Text[..place]) * label.DrawnScale };
    }
}
