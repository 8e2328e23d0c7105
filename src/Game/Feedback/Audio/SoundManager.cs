using Farshot.Engine.Audio;

namespace Farshot.Game.Feedback.Audio;

/// <summary>Plays interface sounds by key.</summary>
public sealed class SoundManager(Mixer mixer)
{
    private const int MostAtOnce = 4; // limits a sound that is requested many times a second

    private readonly Dictionary<string, List<Voice>> playing = [];

    /// <param name="force">Restarts the sound; otherwise a second voice joins the first.</param>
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
