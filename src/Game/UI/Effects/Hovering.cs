using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Hangs in the air, rising and sinking a little without end.</summary>
public sealed class Hovering : Component
{
    private const float Reach = 0.06f; // in the units of its surroundings

    /// <summary>Seconds for a rise.</summary>
    public float Seconds { get; set; } = 1.6f;

    protected override void OnEnable()
    {
        var low = Transform.Position;
        Transform.MoveLocalTo(low with { Y = low.Y + Reach }, Seconds).With(Ease.InOutSine).Repeat(Tween.Endless, LoopMode.BackAndForth).While(this);
    }
}
