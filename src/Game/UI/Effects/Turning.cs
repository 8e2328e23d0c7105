using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Turns slowly, without end: rays behind something worth looking at.</summary>
public sealed class Turning : Component
{
    /// <summary>Seconds for a whole turn.</summary>
    public float Seconds { get; set; } = 40;

    protected override void OnEnable() =>
        Transform.TurnLocalTo(new(0, 0, -360), Seconds, TurnMode.AddLocally).With(Ease.Linear).On(TweenClock.Unscaled).Repeat().While(this);
}
