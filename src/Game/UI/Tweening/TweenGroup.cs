namespace Farshot.Game.UI.Tweening;

/// <summary>Group of clips that start together. The next group starts after the longest one.</summary>
public sealed class TweenGroup
{
    public List<TweenElement> ParallelAnimations { get; init; } = [];
}
