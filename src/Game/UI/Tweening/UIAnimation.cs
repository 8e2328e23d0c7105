using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>
/// Property animation that starts whenever its object is enabled: the entries play one after another, and the last one decides how
/// all of them repeat. For anything longer use a motion file, see <see cref="SequenceTweener"/>.
/// </summary>
public sealed class UIAnimation : Component
{
    private Sequence? sequence;
    private Sequence? ending;

    /// <summary>Seconds before the first entry; its start value is applied at once.</summary>
    public float Delay { get; set; }

    /// <summary>Duration of each entry, in seconds.</summary>
    public float Duration { get; set; } = 1;

    public bool IgnoreTimeScale { get; set; }
    public List<AnimatedProperties> Animations { get; set; } = [];

    public event Action? OnStarted;

    /// <summary>Raised after the delay and the duration of one entry in game time, however many entries and rounds there are.</summary>
    public event Action? OnComplete;

    /// <summary>Endless movement back and forth between two values.</summary>
    public static UIAnimation Swing(AnimationType type, Vector3 start, Vector3 end, float seconds) =>
        Endless(seconds, new(type, start, end) { EaseType = Ease.InOutSine, LoopCount = Tween.Endless, LoopType = LoopMode.BackAndForth });

    /// <summary>Endless clockwise rotation.</summary>
    /// <param name="seconds">Duration of a full turn.</param>
    public static UIAnimation Spin(float seconds) =>
        Endless(seconds, new(AnimationType.Rotate, default, new(0, 0, -360)) { EaseType = Ease.Linear, LoopCount = Tween.Endless });

    /// <summary>Stops where it is.</summary>
    public void ForceDisable()
    {
        sequence?.Kill();
        ending?.Kill();
    }

    protected override void OnEnable()
    {
        ForceDisable();
        OnStarted.Raise(this);
        ending = new Sequence().For(this).Wait(Delay + Duration).Call(() => OnComplete.Raise(this));
        sequence = new Sequence().For(this).On(IgnoreTimeScale ? TweenClock.Unscaled : TweenClock.Scaled).After(Delay);
        foreach (var entry in Animations)
        {
            if (Animate(entry) is { } tween) sequence.Append(tween);
            sequence.Wait(entry.LoopDelay).Repeat(entry.LoopCount, entry.LoopType);
        }
    }

    protected override void OnDisable() => ForceDisable();

    private static UIAnimation Endless(float seconds, AnimatedProperties entry) => new() { Duration = seconds, IgnoreTimeScale = true, Animations = [entry] };

    /// <summary>Applies the start value and creates the tween to the end value.</summary>
    private Tween? Animate(AnimatedProperties entry)
    {
        var (start, end) = (entry.Start, entry.End);
        switch (entry.AnimationType)
        {
            case AnimationType.Scale:
                Transform.Scale = start;
                return Eased(Transform.ScaleTo(end, Duration));
            case AnimationType.Position when Transform.Placement is { } place:
                place.Position = new(start.X, start.Y);
                return Eased(place.MoveTo(new(end.X, end.Y), Duration));
            case AnimationType.Position:
                Transform.Position = start;
                return Eased(Transform.MoveLocalTo(end, Duration));
            case AnimationType.Fade:
                return Fade();
            case AnimationType.Rotate:
                Transform.WorldRotation = Turn.ByAngles(start);
                return Eased(Transform.TurnTo(end, Duration, entry.UseShortestRotation ? TurnMode.Shortest : TurnMode.Exact));
            case AnimationType.PunchScale:
                Transform.Scale = start;
                return Eased(Transform.PunchScale(end, Duration, entry.Vibration, entry.Elasticity));
            case AnimationType.PunchRotation:
                Transform.WorldRotation = Turn.ByAngles(start);
                return Eased(Transform.PunchRotation(end, Duration, entry.Vibration, entry.Elasticity));
            case AnimationType.PunchPosition:
                Transform.Position = start;
                return Eased(Transform.PunchPosition(end, Duration, entry.Vibration, entry.Elasticity));
            default:
                return null;
        }

        // A group fades within the sequence, and a graphic beside it on its own.
        Tween? Fade()
        {
            Tween? fade = null;
            if (Object.Get<Graphic>() is { } graphic)
            {
                graphic.Alpha = start.X;
                fade = Eased(graphic.FadeTo(end.X, Duration));
            }
            if (Object.Get<Group>() is { } group)
            {
                group.Alpha = start.X;
                fade = Eased(group.FadeTo(end.X, Duration));
            }
            return fade;
        }

        Tween Eased(Tween tween) => entry.EaseType is { } ease ? tween.With(ease) : tween;
    }
}
