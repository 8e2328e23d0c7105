using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats;

/// <summary>Timing and camera shake of the feats' celebration. Amplitudes are those of the camera noise, times are unscaled seconds.</summary>
public static class ActionFeatsConstants
{
    public static readonly IReadOnlyDictionary<ActionEpicLevel, (float Amplitude, float Duration)> CameraShake = new Dictionary<ActionEpicLevel, (float, float)>
    {
        [ActionEpicLevel.Cool] = (1.2f, 0.2f),
        [ActionEpicLevel.Great] = (1.5f, 0.2f),
        [ActionEpicLevel.Epic] = (1.7f, 0.3f),
    };

    /// <summary>For three feats at once, and for more.</summary>
    public static readonly (float Rate, float Duration) TwoIconsSlowMotion = (0.8f, 0.5f);
    public static readonly (float Rate, float Duration) ThreeIconsSlowMotion = (0.5f, 0.7f);

    /// <summary>Playback speed of the first, second and third icon of a row.</summary>
    public static readonly IReadOnlyList<float> IconPlaybackSpeed = [1, 1.15f, 1.25f];

    /// <summary>Seconds after each icon, for one, two, or more icons.</summary>
    public static readonly IReadOnlyList<float> IconDelay = [1.3f, 0.9f, 0.6f];

    /// <summary>Seconds for which a row of one, two or three icons stays.</summary>
    public static readonly IReadOnlyList<float> IconSectionDelay = [0, 0.27f, 0.44f];
}
