namespace Farshot.Engine.Audio;

/// <summary>Playback settings of one sound key; a row of assets/data/sounds.json.</summary>
/// <param name="Files">Variants, one of which is picked at random.</param>
/// <param name="IsRandom">Only the last variant is not repeated. Otherwise all are played once, in random order, before any repeats.</param>
/// <param name="Group">One of the mixer's groups.</param>
/// <param name="Gain">In decibels.</param>
/// <param name="PitchSpread">Random deviation of the pitch from 1.</param>
/// <param name="VolumeSpread">Random reduction of the volume, as a share.</param>
/// <param name="FadeIn">In seconds, like FadeOut.</param>
public sealed record SoundEntry(
    string[] Files, string Group, float Gain = 0, float PitchSpread = 0, float VolumeSpread = 0, bool Loop = false, float FadeIn = 0, float FadeOut = 0,
    bool IsRandom = false)
{
    /// <summary>The asset of a variant.</summary>
    public string PathOf(int variant) => $"{(Group == nameof(Mixer.Music) ? "music" : "sounds")}/{Files[variant]}.ogg";
}
