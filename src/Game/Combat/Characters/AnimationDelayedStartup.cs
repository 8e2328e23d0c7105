using Farshot.Engine;
using Farshot.Engine.Animation;

namespace Farshot.Game.Combat.Characters;

/// <summary>Plays the first movement of the animator on its object again and again, with pauses: a button that waves now and then.</summary>
public sealed class AnimationDelayedStartup : Component
{
    /// <summary>Seconds from one beginning to the next, and before the first.</summary>
    public float Delay { get; set; } = 3;
    public float StartDelay { get; set; }

    protected override void OnEnable() => Play(WhileRunning).Forget();

    private async Task Play(CancellationToken whileOn)
    {
        var animator = Object.Require<Animator>();
        if (!animator.Enabled) return;
        for (var pause = StartDelay; ; pause = Delay)
        {
            await Wait.Seconds(pause, cancel: whileOn);
            animator.Play(animator.Machine.Layers[0].States[0].Name);
        }
    }
}
