using Farshot.Engine;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.UI.Effects;

/// <summary>Entrance animation: pops into place when enabled. With increasing delays, several objects appear one after another.</summary>
public sealed class PopInEffect : Component
{
    private const float Seconds = 0.28f;

    [Inject] private readonly SoundManager sounds = null!;

    public float Delay { get; set; }

    /// <summary>Played when the animation has finished.</summary>
    public string? Sound { get; set; }

    protected override void OnEnable()
    {
        Object.PlayMotion("leap_in", Delay, TweenClock.Unscaled);
        if (Sound is { } sound) new Sequence().For(this).Wait(Delay + Seconds / 2).Call(() => sounds.Play(sound)).On(TweenClock.Unscaled).While(this);
    }
}
