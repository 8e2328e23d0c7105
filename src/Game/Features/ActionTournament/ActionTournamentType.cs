namespace Farshot.Game.Features.ActionTournament;

/// <summary>Type of a tournament, which defines the scoring feats. Saves and settings contain the numbers.</summary>
public enum ActionTournamentType
{
    Unset = 0,
    DamageDealer = 1,
    BullseyeBlitz = 2,
}
