using Farshot.Engine.Tweens;

namespace Farshot.Engine.Cameras;

/// <summary>Duration and ease of the blend between two virtual cameras.</summary>
public readonly record struct CameraBlend(float Seconds, Ease Ease)
{
    /// <summary>No blend.</summary>
    public static readonly CameraBlend Cut = new(0, Ease.Linear);

    public static CameraBlend Soft(float seconds) => new(seconds, Ease.InOutSine);
}
