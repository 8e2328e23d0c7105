using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>
/// An animation that a template brings along. Its groups play one after another; what one group holds plays together.
/// </summary>
public sealed class SequenceTweener : Component
{
    private Sequence? sequence;

    /// <summary>Each part puts its object where it starts, and returns the way from there.</summary>
    public IReadOnlyList<IReadOnlyList<Func<SceneObject, Tween>>> Groups { get; set; } = [];

    public TweenClock Clock { get; set; }

    /// <summary>Plays whenever the object appears.</summary>
    public bool IsAutoPlay { get; set; }

    public bool IsPlaying => sequence is { IsPlaying: true };

    /// <summary>Plays from the start, or backwards from the end.</summary>
    /// <param name="finished">Called at the end, not when the animation is stopped before.</param>
    public void Play(Action? finished = null, float speed = 1, bool isBackwards = false)
    {
        Kill();
        sequence = new Sequence().For(this).On(Clock).While(this);
        foreach (var group in Groups)
        {
            Sequence together = new();
            foreach (var part in group) together.Insert(0, part(Object));
            sequence.Append(together);
        }
        sequence.Speed = speed;
        if (finished is not null) sequence.Completed += finished;
        if (!isBackwards) return;
        sequence.GoTo(sequence.FullDuration);
        sequence.PlayBackwards();
    }

    /// <summary>Stops where it is.</summary>
    public void Kill() => sequence?.Kill();

    protected override void OnEnable()
    {
        if (IsAutoPlay) Play();
    }
}
