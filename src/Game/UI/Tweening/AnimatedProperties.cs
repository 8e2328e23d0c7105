using System.Numerics;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>An entry of a <see cref="UIAnimation"/>.</summary>
/// <param name="Start">Angles in degrees for a rotation; X is the opacity of a fade.</param>
/// <param name="End">The same for the end; for a punch, its strength.</param>
public sealed record AnimatedProperties(AnimationType AnimationType, Vector3 Start, Vector3 End)
{
    /// <summary>Null for the usual easing.</summary>
    public Ease? EaseType { get; init; }

    /// <summary>Rounds of the whole animation; below 0 it is endless.</summary>
    public int LoopCount { get; init; }

    /// <summary>Pause after this entry, in seconds.</summary>
    public float LoopDelay { get; init; }

    public LoopMode LoopType { get; init; }

    /// <summary>Turns by at most half a turn, instead of from angle to angle.</summary>
    public bool UseShortestRotation { get; init; }

    public float Elasticity { get; init; } = 1;
    public int Vibration { get; init; } = 10;
}

public enum AnimationType { Scale = 0, Position = 1, Fade = 2, Rotate = 3, PunchScale = 4, PunchRotation = 5, PunchPosition = 6 }
