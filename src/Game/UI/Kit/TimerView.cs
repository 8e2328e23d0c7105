using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;

namespace Farshot.Game.UI.Kit;

/// <summary>Timer that writes the seconds since it was enabled, or those that are left, into a label. Slow motion does not slow it.</summary>
public sealed class TimerView : Component
{
    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Localization texts = null!;

    private double start;

    public required Label Text { get; set; }

    /// <summary>Key of a text with the placeholder {0}.</summary>
    public required string LocalizationKey { get; set; }

    /// <summary>In seconds. The last number stays afterwards.</summary>
    public float Duration { get; set; }

    /// <summary>Counts down.</summary>
    public bool InvertTimer { get; set; }

    protected override void OnEnable() => start = time.Unscaled;

    protected override void OnUpdate()
    {
        var elapsed = time.Unscaled - start;
        if (elapsed < Duration) Text.Text = texts.Format(LocalizationKey, (int)Math.Round(InvertTimer ? Duration - elapsed : elapsed));
    }
}
