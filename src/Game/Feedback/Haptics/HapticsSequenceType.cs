namespace Farshot.Game.Feedback.Haptics;

public enum HapticsSequenceType
{
    InOrder = 0,
    Randomly = 1,
    RandomlyWithoutRepeatingTheSameHapticTwice = 2,
}
