namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Screens of a tournament.</summary>
public enum ActionTournamentViewType
{
    /// <summary>Announcement with the rewards, for players who cannot take part yet.</summary>
    Promo = 0,
    StartEvent = 1,
    Tutorial = 2,
    Leaderboard = 3,

    /// <summary>Points of a won match.</summary>
    MatchReward = 4,

    /// <summary>Rewards for the final place.</summary>
    EventReward = 5,
    Store = 6,
}
