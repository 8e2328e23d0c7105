using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.UI.Effects;

/// <summary>Number label that counts up or down to its new value.</summary>
public sealed class SimpleTextAnim : Component
{
    private Tween? counting;
    private int target;
    private Func<int, string>? format;

    public required Label Text { get; set; }

    /// <summary>Haptics while it counts: the default list upwards, the alternative one downwards.</summary>
    public HapticsSequence? Ticks { get; set; }

    /// <summary>Duration of the count, in seconds.</summary>
    public float Duration { get; set; } = 0.7f;

    public Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>The number that is displayed at the moment.</summary>
    public int Shown { get; private set; }

    /// <param name="format">Formats the number, which is otherwise written plainly.</param>
    public void SetValue(int value, bool animate, Func<int, string>? format = null)
    {
        (this.format, target) = (format, value);
        counting?.Kill();
        Show(animate ? Shown : value);
        if (!animate) return;
        if (value > Shown) Ticks?.UseDefaultHaptics();
        else Ticks?.UseAlternativeHaptics();
        counting = Tween.To(this, static text => text.Shown, static (text, to) => text.Count((int)Math.Round(to)), (double)value, Duration)
            .With(Ease).While(this);
    }

    /// <summary>Counts to a value; the first one is shown at once.</summary>
    /// <param name="format">Formats the number, as in <see cref="SetValue"/>.</param>
    public void Follow(int value, Func<int, string>? format = null)
    {
        var isFirst = Text.Text.Length == 0;
        if (isFirst || value != target) SetValue(value, animate: !isFirst, format);
    }

    /// <summary>Ends the count: the number must not stay between its values.</summary>
    protected override void OnDisable()
    {
        if (Shown != target) SetValue(target, animate: false, format);
    }

    private void Count(int value)
    {
        if (value != Shown) Ticks?.Tick();
        Show(value);
    }

    private void Show(int value)
    {
        Shown = value;
        Text.Text = format?.Invoke(value) ?? $"{value}";
    }
}
