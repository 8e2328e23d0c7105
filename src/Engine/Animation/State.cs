using Farshot.Engine.Models;

namespace Farshot.Engine.Animation;

/// <summary>A state of an animation state machine: a clip, property tracks, events and exits.</summary>
public sealed class State(string name, Clip? clip = null)
{
    public string Name => name;

    /// <summary>The skeletal clip played in this state.</summary>
    public Clip? Clip => clip;

    /// <summary>Property tracks: parts of a screen, weights of constraints.</summary>
    public List<Track> Tracks { get; init; } = [];

    /// <summary>Events besides those of the clip.</summary>
    public List<ClipEvent> Events { get; init; } = [];

    /// <summary>Transitions to other states, in order of priority.</summary>
    public List<Transition> Exits { get; init; } = [];

    public float Speed { get; init; } = 1;

    /// <summary>Restarts at its end.</summary>
    public bool Loops => clip is { Loops: true };

    /// <summary>Length of a round: that of the longest clip, track or event.</summary>
    public float Seconds
    {
        get
        {
            var seconds = clip?.Seconds ?? 0;
            foreach (var track in Tracks) seconds = MathF.Max(seconds, track.Seconds);
            foreach (var moment in Events) seconds = MathF.Max(seconds, moment.Time);
            return seconds;
        }
    }
}
