namespace Farshot.Game.Items.Persons;

/// <summary>Places with rivals. Each place has its own people, so that the same names don't appear everywhere.</summary>
public enum PersonsUsagePlace
{
    Tournaments,
    Leagues,
    Rudiro,
    Headshot,
    Survival,
    WorldClash,
    NoAvatars,
    ActionTournament,
}
