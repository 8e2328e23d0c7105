using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Base of the tween clips of a <see cref="SequenceTweener"/>. Building a clip applies its start value to the target at once.</summary>
public abstract class TweenClip
{
    /// <summary>Seconds before the tween; in a looping clip also after it.</summary>
    public float Delay { get; init; }

    /// <summary>Duration of the tween in seconds.</summary>
    public float Duration { get; init; } = 1;

    /// <summary>Easing of the whole clip, including its delays.</summary>
    public CurveField Curve { get; init; } = new();

    public LoopField Loop { get; init; } = new();

    /// <summary>Id for finding the clip in code, to change its values before the animation is built.</summary>
    public string? ClipId { get; init; }

    /// <summary>The clip's type and target, for lists of clips.</summary>
    /// <param name="host">The tweener's object.</param>
    public abstract string GetTitleLabel(SceneObject host);

    protected abstract Tween CreateTween(SceneObject host);

    /// <summary>The easing of the whole clip; null if the clip uses the curve in another way.</summary>
    protected virtual Ease? GetEase() => Curve.Ease;

    internal Tween Create(SceneObject host)
    {
        var clip = new Sequence().Wait(Delay).Append(CreateTween(host).With(Ease.Linear)); // only the curve shapes the movement
        if (GetEase() is { } ease) clip.With(ease);
        return Loop.Enabled ? clip.Wait(Delay).Repeat(Loop.Rounds, Loop.Mode) : clip;
    }
}
