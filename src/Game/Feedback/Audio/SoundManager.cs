using Farshot.Engine.Audio;

namespace Farshot.Game.Feedback.Audio;

/// <summary>Plays the short sounds of the interface by name.</summary>
public sealed class SoundManager(Mixer mixer)
{
    private const int MostAtOnce = 4; // a sound asked for many times a second must not grow into noise

    private readonly Dictionary<string, List<Voice>> playing = [];

    /// <param name="force">Starts the sound anew; otherwise a second one joins the first.</param>
    public void Play(string key, bool force = false)
    {
        var voices = VoicesOf(key);
        if (force) Stop(key);
        else if (voices.Count >= MostAtOnce) return;
        voices.Add(mixer.Play(key));
    }

    public void Stop(string key)
    {
        foreach (var voice in VoicesOf(key)) voice.Stop();
    }

    public bool IsPlayed(string key) => VoicesOf(key).Count > 0;

    private List<Voice> VoicesOf(string key)
    {
        if (!playing.TryGetValue(key, out var voices)) playing.Add(key, voices = []);
        voices.RemoveAll(static voice => !voice.IsPlaying);
        return voices;
    }
}
