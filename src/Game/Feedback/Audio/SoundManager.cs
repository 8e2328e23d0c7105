using Farshot.Engine;
using Farshot.Engine.Audio;

namespace Farshot.Game.Feedback.Audio;

/// <summary>Plays interface sounds by key.</summary>
public sealed class SoundManager(Mixer mixer) : ITick
{
    private const double CopySeconds = 3;

    private readonly Dictionary<string, Voice> playing = [];
    private readonly List<Voice> copies = [];

    /// <summary>Plays a sound from its beginning.</summary>
    /// <param name="force">Only restarts a sound that still plays; otherwise a copy of at most three seconds joins it.</param>
    public void Play(string key, bool force = false)
    {
        if (!force && IsPlayed(key)) copies.Add(mixer.Play(key));
        Stop(key);
        playing[key] = mixer.Play(key);
    }

    public void Stop(string key)
    {
        if (playing.Remove(key, out var voice)) voice.Stop();
    }

    public bool IsPlayed(string key) => playing.GetValueOrDefault(key) is { IsPlaying: true };

    public void Tick()
    {
        foreach (var copy in copies)
            if (copy.Position >= CopySeconds) copy.Stop();
        copies.RemoveAll(static copy => !copy.IsPlaying);
    }
}
