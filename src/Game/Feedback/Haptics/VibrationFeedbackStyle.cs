namespace Farshot.Game.Feedback.Haptics;

public enum VibrationFeedbackStyle
{
    Light = 0,
    Medium = 1,
    Heavy = 2,
    Pop = 3,
    Success = 4,
    Nope = 5,
    SelectionChanged = 6,
}
