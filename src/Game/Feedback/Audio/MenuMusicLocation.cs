namespace Farshot.Game.Feedback.Audio;

/// <summary>Locations with music of their own.</summary>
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
