namespace Farshot.Game.Features.ActionTournament;

/// <summary>Costumes of the tournaments. Saves contain the numbers, settings the names.</summary>
public enum CostumeName
{
    None = 0,
    AcademyStar = 1,
    MoonWarden = 2,
    Succubus = 3,
    SunKeeper = 4,
}
