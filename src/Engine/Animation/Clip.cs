using System.Numerics;
using Farshot.Engine.Models;

namespace Farshot.Engine.Animation;

/// <summary>A recorded movement of a skeleton. Every joint has a rotation at each frame; few also move.</summary>
public sealed class Clip(string name, float seconds, Skeleton skeleton, Quaternion[][] rotations, Vector3[][] positions)
{
    /// <summary>How many times a second clips are recorded.</summary>
    public const float FrameRate = 30;

    public string Name => name;
    public float Seconds => seconds;
    public Skeleton Skeleton => skeleton;

    /// <summary>Starts again when it has ended.</summary>
    public bool Loops { get; init; }

    /// <summary>Writes where every joint stands at a time of the clip. A track of one frame stands still.</summary>
    public void Sample(float time, Span<Place> places)
    {
        var frame = Math.Clamp(time, 0, seconds) * FrameRate;
        var rest = skeleton.Rest;
        for (var joint = 0; joint < places.Length; joint++)
        {
            ref var place = ref places[joint];
            place.Rotation = At(rotations[joint], frame, static (a, b, part) => Quaternion.Lerp(a, b, part));
            place.Position = At(positions[joint], frame, static (a, b, part) => Vector3.Lerp(a, b, part));
            place.Scale = rest[joint].Scale;
        }
    }

    private static T At<T>(T[] track, float frame, Func<T, T, float, T> mix)
    {
        var index = (int)frame;
        return index < track.Length - 1 ? mix(track[index], track[index + 1], frame - index) : track[^1];
    }
}
