using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Kit;

/// <summary>An area that tells where a finger wipes over it.</summary>
public sealed class Swipeable : Interactable
{
    [Inject] private readonly FrameTime time = null!;

    private double start;

    /// <summary>The shortest way that counts, in canvas units.</summary>
    public float MinSwipeLength { get; set; } = 100;

    /// <summary>The longest time that the finger may take, in seconds.</summary>
    public float SwipeThresholdTime { get; set; } = 0.5f;

    /// <summary>Raised with the direction, whose length is 1.</summary>
    public event Action<Vector2>? OnSwiped;

    protected override void OnEnable()
    {
        base.OnEnable();
        OnPointerDown += Begin;
        OnPointerUp += End;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        OnPointerDown -= Begin;
        OnPointerUp -= End;
    }

    private void Begin() => start = time.Scaled;

    private void End()
    {
        var way = InputData.Touch.AbsoluteDelta;
        if (InputData.Touch.IsCancelled || time.Scaled - start > SwipeThresholdTime || way.Length() < MinSwipeLength) return;
        OnSwiped.Raise(Vector2.Normalize(way), this);
    }
}
