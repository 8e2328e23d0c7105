namespace Farshot.Game.Feedback.Audio;

/// <summary>Keys of the interface sounds that several screens share.</summary>
public static class SoundConstants
{
    public static class General
    {
        public const string Click = "Click";
        public const string ClickUnavailable = "ClickUnavailable";
        public const string TabSwitch = "TabSwitch";
        public const string ClaimReward = "ClaimReward";
        public const string Progress = "Progress";
    }

    public static class Leagues
    {
        public const string ExpParticle = "ExpParticle";
        public const string Exp = General.Progress;
        public const string End = "End";
        public const string LeagueUp = "LeagueUp";
        public const string Tick = "Tick";
        public const string Shake = "Shake";
        public const string Tick_End = "Tick_End";
    }

    public static class Headshot
    {
        public const string Skulls = "Skulls";
    }
}
