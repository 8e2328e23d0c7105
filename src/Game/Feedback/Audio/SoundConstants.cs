namespace Farshot.Game.Feedback.Audio;

/// <summary>The interface sounds that code asks for by name.</summary>
public static class SoundConstants
{
    public const string Click = "Click";
    public const string ClickUnavailable = "ClickUnavailable";
    public const string TabSwitch = "TabSwitch";
    public const string ClaimReward = "ClaimReward";
    public const string Progress = "Progress";
    public const string ExpParticle = "ExpParticle";
    public const string End = "End";
    public const string LeagueUp = "LeagueUp";
    public const string Tick = "Tick";
    public const string TickEnd = "Tick_End";
    public const string Shake = "Shake";
    public const string Skulls = "Skulls";
}
