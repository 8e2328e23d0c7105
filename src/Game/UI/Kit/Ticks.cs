using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.UI.Kit;

/// <summary>Haptic sequences for effects that repeat, to be added to the object that shows them.</summary>
public static class Ticks
{
    /// <summary>Money that is counted: light knocks while it comes (the default list), dull ones while it goes.</summary>
    public static HapticsSequence Coins() => new()
    {
        DefaultHaptics = [Knock(0.14f, 0.8f), Knock(0.18f, 0.9f), Knock(0.14f, 1)],
        AlternativeHaptics = [Knock(0.16f, 0.3f), Knock(0.12f, 0.2f)],
    };

    /// <summary>Steps upwards, no two alike.</summary>
    public static HapticsSequence Steps() => new()
    {
        SequenceType = HapticsSequenceType.RandomlyWithoutRepeatingTheSameHapticTwice,
        AlternativeHaptics = [Knock(0.2f, 0.4f), Knock(0.26f, 0.5f), Knock(0.16f, 0.6f)],
    };

    /// <summary>A bar that fills.</summary>
    public static HapticsSequence Filling() => new() { AlternativeHaptics = [Knock(0.1f, 0.6f), Knock(0.13f, 0.7f), Knock(0.16f, 0.8f), Knock(0.19f, 0.9f)] };

    private static HapticEmphasisParams Knock(float amplitude, float frequency) => new(amplitude, frequency);
}
