using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>One movement of a <see cref="SequenceTweener"/>. It puts its target where it starts as soon as the animation is built.</summary>
public abstract class TweenClip
{
    /// <summary>Seconds before the movement; in one that repeats, also after it.</summary>
    public float Delay { get; set; }
    public float Duration { get; set; } = 1;

    /// <summary>Bends the time of the whole clip, its delay included.</summary>
    public Ease Curve { get; set; } = Ease.Linear;

    /// <summary>How many times it plays; null for once, without a pause at its end.</summary>
    public int? Loops { get; set; }
    public LoopMode LoopMode { get; set; }

    /// <summary>Left out while it is set.</summary>
    public bool Mute { get; set; }

    /// <summary>Whether the curve says when things happen, not how the value itself changes.</summary>
    protected virtual bool BendsTime => true;

    /// <param name="host">The object of the tweener.</param>
    protected abstract Tween CreateTween(SceneObject host);

    internal Tween Create(SceneObject host)
    {
        var whole = new Sequence().Wait(Delay).Append(CreateTween(host));
        if (BendsTime) whole.With(Curve);
        return Loops is { } loops ? whole.Wait(Delay).Repeat(loops, LoopMode) : whole;
    }
}
