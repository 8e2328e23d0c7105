using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Endless slow rotation, for the rays behind a highlighted object.</summary>
public sealed class RotatingEffect : Component
{
    /// <summary>Duration of a full turn.</summary>
    public float Seconds { get; set; } = 40;

    protected override void OnEnable() =>
        Transform.TurnLocalTo(new(0, 0, -360), Seconds, TurnMode.AddLocally).With(Ease.Linear).On(TweenClock.Unscaled).Repeat().While(this);
}
