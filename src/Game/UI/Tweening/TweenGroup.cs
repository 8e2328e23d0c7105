namespace Farshot.Game.UI.Tweening;

/// <summary>Elements of an animation that start together. The next group waits for the longest.</summary>
public sealed class TweenGroup
{
    public List<TweenElement> ParallelAnimations { get; set; } = [];
}
