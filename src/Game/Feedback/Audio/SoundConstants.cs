namespace Farshot.Game.Feedback.Audio;

/// <summary>Keys of the interface sounds that code plays.</summary>
public static class SoundConstants
{
    public const string Click = "Click";
    public const string ClickUnavailable = "ClickUnavailable";
    public const string TabSwitch = "TabSwitch";
    public const string ClaimReward = "ClaimReward";
    public const string Shake = "Shake";
}
