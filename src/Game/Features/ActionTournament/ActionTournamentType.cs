namespace Farshot.Game.Features.ActionTournament;

/// <summary>What a tournament is about. Saves and settings hold the numbers.</summary>
public enum ActionTournamentType
{
    Unset = 0,
    DamageDealer = 1,
    BullseyeBlitz = 2,
}
