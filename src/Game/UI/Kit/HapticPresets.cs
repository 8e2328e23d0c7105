using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.UI.Kit;

/// <summary>Haptic sequences for repeating effects; add them to the object with the effect.</summary>
public static class HapticPresets
{
    /// <summary>Counted money: light ticks for an increase (the default list), dull ones for a decrease.</summary>
    public static HapticsSequence Coins() => new()
    {
        DefaultHaptics = [Knock(0.14f, 0.8f), Knock(0.18f, 0.9f), Knock(0.14f, 1)],
        AlternativeHaptics = [Knock(0.16f, 0.3f), Knock(0.12f, 0.2f)],
    };

    /// <summary>Ascending steps, each one different.</summary>
    public static HapticsSequence Steps() => new()
    {
        SequenceType = HapticsSequenceType.RandomlyWithoutRepeatingTheSameHapticTwice,
        AlternativeHaptics = [Knock(0.2f, 0.4f), Knock(0.26f, 0.5f), Knock(0.16f, 0.6f)],
    };

    /// <summary>A bar that fills.</summary>
    public static HapticsSequence Filling() => new() { AlternativeHaptics = [Knock(0.1f, 0.6f), Knock(0.13f, 0.7f), Knock(0.16f, 0.8f), Knock(0.19f, 0.9f)] };

    private static HapticEmphasisParams Knock(float amplitude, float frequency) => new(amplitude, frequency);
}
