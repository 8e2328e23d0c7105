using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Endless floating animation: moves slightly up and down.</summary>
public sealed class FloatingEffect : Component
{
    private const float Reach = 0.06f; // in the parent's units

    /// <summary>Duration of the upward movement.</summary>
    public float Seconds { get; set; } = 1.6f;

    protected override void OnEnable()
    {
        var low = Transform.Position;
        Transform.MoveLocalTo(low with { Y = low.Y + Reach }, Seconds).With(Ease.InOutSine).Repeat(Tween.Endless, LoopMode.BackAndForth).While(this);
    }
}
