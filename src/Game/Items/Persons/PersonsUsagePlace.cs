namespace Farshot.Game.Items.Persons;

/// <summary>Where rivals are met. Each place has people of its own, so that the same names don't turn up everywhere.</summary>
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
