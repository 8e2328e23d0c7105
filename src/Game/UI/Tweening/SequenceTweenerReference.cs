namespace Farshot.Game.UI.Tweening;

/// <summary>How a screen plays an animation of its template: which, how fast and in which direction.</summary>
public sealed record SequenceTweenerReference(SequenceTweener Tweener, float TimeScale = 1, bool Reverse = false)
{
    /// <param name="onFinish">Called once, when the animation next comes to its end.</param>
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
