using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Engine.Storage;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Feedback.Audio;

/// <summary>
/// How loud the player wants music, interface and game to be. What he chose is saved; a moment's silence, for a video or
/// an opening chest, is not.
/// </summary>
public sealed class AudioManager(Mixer mixer, Preferences preferences) : IInitialize
{
    public const float On = 0;
    public const float Off = AudioGroup.Silence;

    private const string MusicKey = "Music";
    private const string SoundsKey = "Sounds";
    private const string GameplayKey = "Gameplay";
    private const float LowestHeard = Off + 0.1f;

    private const float SecondsToSink = 0.5f;

    private readonly List<float> sunk = [];
    private Tween? sinking;

    public bool IsMusicDisabled => GetMusicVolume() < LowestHeard;
    public bool IsSoundsDisabled => GetSoundsVolume() < LowestHeard;
    public bool IsGameplayDisabled => GetGameplayVolume() < LowestHeard;

    /// <summary>What the player chose, in decibels, whatever is heard at the moment.</summary>
    public float GetMusicVolume() => preferences.Get(MusicKey, On);
    public float GetSoundsVolume() => preferences.Get(SoundsKey, On);
    public float GetGameplayVolume() => preferences.Get(GameplayKey, On);

    public void Initialize()
    {
        if (!preferences.Has(GameplayKey)) preferences.Set(GameplayKey, GetSoundsVolume()); // there was only one switch once
        SetMusicVolume(GetMusicVolume());
        SetSoundsVolume(GetSoundsVolume());
        SetGameplayVolume(GetGameplayVolume());
    }

    public void SetMusicVolume(float level, bool save = false)
    {
        mixer.Music.Level = level;
        if (save) preferences.Set(MusicKey, level);
    }

    public void SetSoundsVolume(float level, bool save = false)
    {
        mixer.Interface.Level = level;
        if (save) preferences.Set(SoundsKey, level);
    }

    public void SetGameplayVolume(float level, bool save = false)
    {
        mixer.Effects.Level = mixer.Voices.Level = level;
        if (save) preferences.Set(GameplayKey, level);
    }

    /// <summary>
    /// Lets music and game sink under something that wants attention, and rise again when the result is disposed. What the
    /// player chooses meanwhile stays as he chose it.
    /// </summary>
    /// <param name="level">In decibels; <see cref="Off"/> for silence.</param>
    public IDisposable Sink(float level)
    {
        sunk.Add(level);
        Settle();
        return new Release(() =>
        {
            sunk.Remove(level);
            Settle();
        });
    }

    private void Settle()
    {
        sinking?.Kill();
        sinking = Tween.To(mixer.Background, static group => group.Level, static (group, to) => group.Level = to, sunk.DefaultIfEmpty(On).Min(), SecondsToSink)
            .On(TweenClock.Unscaled);
    }
}
