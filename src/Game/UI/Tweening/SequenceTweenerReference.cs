namespace Farshot.Game.UI.Tweening;

/// <summary>Settings for playing an animation of a template: the tweener, speed and direction.</summary>
public sealed record SequenceTweenerReference(SequenceTweener Tweener, float TimeScale = 1, bool Reverse = false)
{
    /// <param name="onFinish">Called once, at the next end of the animation.</param>
    public void Play(Action? onFinish = null)
    {
        if (onFinish is not null) Tweener.OnComplete.AddListener(Finish);
        if (Reverse) Tweener.PlayBackwards();
        else Tweener.PlayForward();
        Tweener.TimeScale = TimeScale;

        void Finish()
        {
            Tweener.OnComplete.RemoveListener(Finish);
            onFinish();
        }
    }
}
