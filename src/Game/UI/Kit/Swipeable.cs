using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Kit;

/// <summary>Touch area that recognises swipes: quick movements of the pressed pointer.</summary>
public sealed class Swipeable : Interactable
{
    [Inject] private readonly FrameTime clock = null!;

    /// <summary>In canvas units.</summary>
    public float MinSwipeLength { get; set; } = 60;

    /// <summary>In seconds; a pointer that is still down then does not swipe.</summary>
    public float SwipeThresholdTime { get; set; } = 0.5f;

    /// <summary>Raised with the direction, whose length is 1.</summary>
    public event Action<Vector2>? OnSwiped;

    protected override void OnEnable() => OnPointerDown += Follow;

    protected override void OnDisable()
    {
        OnPointerDown -= Follow;
        base.OnDisable();
    }

    private void Follow() => WaitForSwipe().Forget();

    private async Task WaitForSwipe()
    {
        var (start, end) = (InputData.Pointer.Position, clock.Scaled + SwipeThresholdTime);
        await Wait.Until(() => !IsPressed || clock.Scaled >= end, WhileAlive);
        var way = InputData.Pointer.Position - start;
        if (!IsPressed && way.Length() >= MinSwipeLength) OnSwiped.Raise(Vector2.Normalize(way), this);
    }
}
