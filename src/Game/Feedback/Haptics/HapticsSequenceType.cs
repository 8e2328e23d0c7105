namespace Farshot.Game.Feedback.Haptics;

/// <summary>The order in which a <see cref="HapticsSequence"/> plays its entries.</summary>
public enum HapticsSequenceType
{
    InOrder = 0,
    Randomly = 1,
    RandomlyWithoutRepeatingTheSameHapticTwice = 2,
}
