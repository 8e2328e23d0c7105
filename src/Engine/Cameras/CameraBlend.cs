using Farshot.Engine.Tweens;

namespace Farshot.Engine.Cameras;

/// <summary>How a director passes from one virtual camera to the next.</summary>
public readonly record struct CameraBlend(float Seconds, Ease Ease)
{
    /// <summary>At once.</summary>
    public static readonly CameraBlend Cut = new(0, Ease.Linear);

    public static CameraBlend Soft(float seconds) => new(seconds, Ease.InOutSine);
}
