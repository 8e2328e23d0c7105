namespace Farshot.Game.Features.ActionTournament;

/// <summary>The costumes of the tournaments. Saves hold the numbers, settings the names.</summary>
public enum CostumeName
{
    None = 0,
    AcademyStar = 1,
    MoonWarden = 2,
    Succubus = 3,
    SunKeeper = 4,
}
