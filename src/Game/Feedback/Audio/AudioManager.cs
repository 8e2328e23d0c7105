using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Engine.Storage;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Feedback.Audio;

/// <summary>
/// Volume settings for music, interface and game sounds. The player's choice is saved; temporary ducking, for a video or an
/// opening chest, is not.
/// </summary>
public sealed class AudioManager(Mixer mixer, Preferences preferences) : IInitialize
{
    public const float On = 0;
    public const float Off = AudioGroup.Silence;

    private const string MusicKey = "Music";
    private const string SoundsKey = "Sounds";
    private const string GameplayKey = "Gameplay";
    private const float LowestHeard = Off + 0.1f;

    private const float SecondsToSink = 1;

    private readonly List<float> sunk = [];
    private Tween? sinking;

    public bool IsMusicDisabled => GetMusicVolume() < LowestHeard;
    public bool IsSoundsDisabled => GetSoundsVolume() < LowestHeard;
    public bool IsGameplayDisabled => GetGameplayVolume() < LowestHeard;

    /// <summary>The chosen volume in decibels, without ducking.</summary>
    public float GetMusicVolume() => preferences.Get(MusicKey, On);
    public float GetSoundsVolume() => preferences.Get(SoundsKey, On);
    public float GetGameplayVolume() => preferences.Get(GameplayKey, On);

    public void Initialize()
    {
        if (!preferences.Has(GameplayKey)) preferences.Set(GameplayKey, GetSoundsVolume()); // older versions had a single switch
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
    /// Ducks the music until the result is disposed; then it returns at once. Changes of the volume settings in the meantime are kept.
    /// </summary>
    /// <param name="level">In decibels; <see cref="Off"/> for silence.</param>
    /// <param name="isSudden">Without the usual fade.</param>
    public IDisposable Duck(float level, bool isSudden = false)
    {
        sunk.Add(level);
        Settle(isSudden);
        return new Release(() =>
        {
            sunk.Remove(level);
            Settle(isSudden: true);
        });
    }

    private void Settle(bool isSudden)
    {
        sinking?.Kill();
        sinking = Tween.To(mixer.Ducking, static group => group.Level, static (group, to) => group.Level = to, sunk.DefaultIfEmpty(On).Min(), SecondsToSink)
            .On(TweenClock.Unscaled);
        if (isSudden) sinking.Complete();
    }
}
