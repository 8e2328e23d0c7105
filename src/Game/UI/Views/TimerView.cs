using Farshot.Engine;
using Farshot.Game.Core.Texts;

namespace Farshot.Game.UI.Views;

/// <summary>Counts seconds in a text, up or down, from the moment in which it appears. Slow motion does not stretch them.</summary>
public sealed class TimerView : Component
{
    [Inject] private readonly FrameTime time = null!;

    private double start;
    private int? shown;

    /// <summary>Writes the text, whose place {0} is the number.</summary>
    public required Translator Text { get; set; }

    public float Duration { get; set; }
    public bool IsCountingDown { get; set; }

    protected override void OnEnable()
    {
        (start, shown) = (time.Unscaled, null);
        Show();
    }

    protected override void OnUpdate() => Show();

    private void Show()
    {
        var passed = Math.Min(time.Unscaled - start, Duration);
        var seconds = (int)Math.Round(IsCountingDown ? Duration - passed : passed);
        if (seconds == shown) return;
        shown = seconds;
        Text.Values = [seconds];
    }
}
