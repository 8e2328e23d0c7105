using Farshot.Engine.Tweens;

namespace Farshot.Game.App.Loading;

/// <summary>The default loading screen, a single instance. Its progress bar moves smoothly, and never backwards while visible.</summary>
public sealed class GlobalLoadingScreen : LoadingScreen
{
    private const float Glide = 0.3f; // seconds

    private float target;
    private Tween? gliding;

    /// <summary>Shows the screen. If it was hidden, the progress starts again.</summary>
    public void Show()
    {
        if (!Object.Active) ResetProgress();
        Object.Active = true;
    }

    public void Hide() => Object.Active = false;

    public void ResetProgress()
    {
        gliding?.Kill();
        Progress = target = 0;
    }

    public override void SetProgress(float value)
    {
        if (value <= target) return;
        target = value;
        gliding?.Kill();
        gliding = Tween.To(this, static screen => screen.Progress, static (screen, to) => screen.Progress = to, value, Glide)
            .With(Ease.Linear).On(TweenClock.Unscaled);
    }
}
