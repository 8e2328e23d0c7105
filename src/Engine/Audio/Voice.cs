namespace Farshot.Engine.Audio;

/// <summary>A playing sound. All its settings can change while it is heard; changes are smoothed, so that none clicks.</summary>
public sealed class Voice
{
    private const float ShortestFade = 0.05f; // a sound cut in the middle of a wave clicks

    internal Voice(Sound sound, AudioGroup group) => (Sound, Group) = (sound, group);

    /// <summary>The key it was asked for by, or the name of its sound.</summary>
    public string Name { get => field ?? Sound.Name; internal set; }

    public Sound Sound { get; }
    public AudioGroup Group { get; set; }

    /// <summary>1 is as recorded.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>2 is an octave higher, and half as long.</summary>
    public float Pitch { get; set => field = Math.Clamp(value, 0.05f, 10); } = 1;

    /// <summary>Settled before the sound starts, at the end of the frame it was asked for.</summary>
    public bool IsLooping { get; set; }

    /// <summary>Fades away and waits; then it fades in again from where it was.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Seconds for the way up at the start and down at the end.</summary>
    public float FadeIn { get; set; }
    public float FadeOut { get; set; }

    /// <summary>Position of the sound in the world; null for a sound without a position.</summary>
    public Transform? Place { get; set; }

    /// <summary>Distance in metres up to which the volume stays full.</summary>
    public float Reach { get; set; } = 15;

    /// <summary>How many seconds of the sound have been heard.</summary>
    public double Position { get; internal set; }

    /// <summary>True until the sound has ended or was stopped; also while it is paused.</summary>
    public bool IsPlaying { get; private set; } = true;

    internal int? Channel { get; set; }
    internal float Gain { get; set; }
    internal float Fade { get; set; }
    internal bool IsChannelPaused { get; set; }
    internal float FadeStep => IsPlaying && !IsPaused ? 1 / Math.Max(FadeIn, 1e-4f) : -1 / Math.Max(FadeOut, ShortestFade);

    /// <summary>Lets the sound fade away.</summary>
    public void Stop() => IsPlaying = false;

    public override string ToString() => $"the sound {Name}";
}
