namespace Farshot.Game.Feedback;

/// <summary>Kinds of haptic description. The numbers are stored in settings.</summary>
public enum HapticType
{
    None = 0,
    Emphasis = 1,
    Constant = 2,
    Curve = 3,
}
