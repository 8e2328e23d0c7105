using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Leaps into its place when it appears; with growing delays, things are dealt one after another.</summary>
public sealed class Arriving : Component
{
    private const float Seconds = 0.28f;

    public float Delay { get; set; }

    protected override void OnEnable()
    {
        Transform.Scale = default;
        Transform.ScaleTo(1, Seconds).With(Ease.OutBack).After(Delay).On(TweenClock.Unscaled).While(this);
    }
}
