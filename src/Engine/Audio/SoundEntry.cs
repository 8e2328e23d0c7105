namespace Farshot.Engine.Audio;

/// <summary>How the sound of one key is played; a row of assets/data/sounds.json.</summary>
/// <param name="Files">Variants, of which one is picked each time.</param>
/// <param name="Group">One of the mixer's groups.</param>
/// <param name="Gain">In decibels.</param>
/// <param name="PitchSpread">How far the pitch may differ from 1 each time.</param>
/// <param name="VolumeSpread">By which share it may be quieter each time.</param>
/// <param name="FadeIn">In seconds, like FadeOut.</param>
public sealed record SoundEntry(
    string[] Files, string Group, float Gain = 0, float PitchSpread = 0, float VolumeSpread = 0, bool Loop = false, float FadeIn = 0, float FadeOut = 0)
{
    /// <summary>The asset of a variant.</summary>
    public string PathOf(int variant) => $"{(Group == nameof(Mixer.Music) ? "music" : "sounds")}/{Files[variant]}.ogg";
}
