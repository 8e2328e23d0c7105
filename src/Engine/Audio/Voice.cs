namespace Farshot.Engine.Audio;

/// <summary>A playing sound. Its settings can be changed at any time; changes are smoothed to avoid clicks.</summary>
public sealed class Voice
{
    private const float ShortestFade = 0.05f; // cutting a wave in its middle would click

    internal Voice(Sound sound, AudioGroup group) => (Sound, Group) = (sound, group);

    /// <summary>The key or, without one, the name of the sound.</summary>
    public string Name { get => field ?? Sound.Name; internal set; }

    public Sound Sound { get; }
    public AudioGroup Group { get; set; }

    /// <summary>1 is the original volume.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>2 is an octave higher, and half as long.</summary>
    public float Pitch { get; set => field = Math.Clamp(value, 0.05f, 10); } = 1;

    /// <summary>Only effective in the frame in which the sound was started.</summary>
    public bool IsLooping { get; set; }

    /// <summary>Fades out and pauses; afterwards the sound fades in at the same position.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Duration of the fades at the start and at the end, in seconds.</summary>
    public float FadeIn { get; set; }
    public float FadeOut { get; set; }

    /// <summary>Position of the sound in the world; null for a sound without a position.</summary>
    public Transform? Place { get; set; }

    /// <summary>Distance in metres up to which the volume stays full.</summary>
    public float Reach { get; set; } = 15;

    /// <summary>Seconds that have been played.</summary>
    public double Position { get; internal set; }

    /// <summary>True until the sound has ended or was stopped; also while it is paused.</summary>
    public bool IsPlaying { get; private set; } = true;

    internal int? Channel { get; set; }
    internal float Gain { get; set; }
    internal float Fade { get; set; }
    internal bool IsChannelPaused { get; set; }
    internal float FadeStep => IsPlaying && !IsPaused ? 1 / Math.Max(FadeIn, 1e-4f) : -1 / Math.Max(FadeOut, ShortestFade);

    /// <summary>Fades out and ends.</summary>
    public void Stop() => IsPlaying = false;

    public override string ToString() => $"the sound {Name}";
}
