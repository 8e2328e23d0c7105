namespace Farshot.Game.Feedback.Audio;

/// <summary>Where the player is, as the music sees it.</summary>
public enum MenuMusicLocation
{
    Default = 0,
    Store = 1,
    WorldClash = 2,
    Battle = 3,
    ActionTournament = 4,
    Armory = 5,
    RingCup = 6,
    Headshot = 7,
    Survival = 8,
}
