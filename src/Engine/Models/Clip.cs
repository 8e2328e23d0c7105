using System.Numerics;

namespace Farshot.Engine.Models;

/// <summary>A skeletal animation clip: rotations of all joints, and positions of some.</summary>
public sealed class Clip(string name, float seconds, Skeleton skeleton, Quaternion[][] rotations, Vector3[][] positions)
{
    /// <summary>Recorded frames per second.</summary>
    public const float FrameRate = 30;

    public string Name => name;
    public float Seconds => seconds;
    public Skeleton Skeleton => skeleton;

    /// <summary>Restarts at its end.</summary>
    public bool Loops { get; init; }

    public IReadOnlyList<ClipEvent> Events { get; init; } = [];

    /// <summary>Samples the placement of every joint.</summary>
    public void Sample(float time, Span<Place> places)
    {
        var frame = Math.Clamp(time, 0, seconds) * FrameRate;
        var index = (int)frame;
        var part = frame - index;
        for (var joint = 0; joint < places.Length; joint++)
        {
            var (turns, moves) = (rotations[joint], positions[joint]); // a single frame if nothing changes
            places[joint].Rotation = index < turns.Length - 1 ? Quaternion.Lerp(turns[index], turns[index + 1], part) : turns[^1];
            places[joint].Position = index < moves.Length - 1 ? Vector3.Lerp(moves[index], moves[index + 1], part) : moves[^1];
        }
    }
}
