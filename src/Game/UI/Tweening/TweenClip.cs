using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>One tween of a <see cref="SequenceTweener"/>. Building it applies its start value to the target at once.</summary>
public abstract class TweenClip
{
    /// <summary>Seconds before the tween; in a clip that loops, also after it.</summary>
    public float Delay { get; set; }

    /// <summary>The length of the tween in seconds.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Bends the time of the whole clip, its delays included.</summary>
    public CurveField Curve { get; set; } = new();

    public LoopField Loop { get; set; } = new();

    /// <summary>A name by which code finds the clip, to change its values before the animation is built.</summary>
    public string? ClipId { get; set; }

    /// <summary>Names the clip's kind and its target, for lists of clips.</summary>
    /// <param name="host">The object of the tweener.</param>
    public abstract string GetTitleLabel(SceneObject host);

    protected abstract Tween CreateTween(SceneObject host);

    /// <summary>The ease of the whole clip; null where the curve is used otherwise.</summary>
    protected virtual Ease? GetEase() => Curve.Ease;

    internal Tween Create(SceneObject host)
    {
        var clip = new Sequence().Wait(Delay).Append(CreateTween(host).With(Ease.Linear)); // the curve alone shapes the movement
        if (GetEase() is { } ease) clip.With(ease);
        return Loop.Enabled ? clip.Wait(Delay).Repeat(Loop.Rounds, Loop.Mode) : clip;
    }
}
