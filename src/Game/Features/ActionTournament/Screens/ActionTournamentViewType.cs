namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>The screens of a tournament.</summary>
public enum ActionTournamentViewType
{
    /// <summary>What there is to win, for those who cannot take part yet.</summary>
    Promo = 0,
    StartEvent = 1,
    Tutorial = 2,
    Leaderboard = 3,

    /// <summary>The points of a won match.</summary>
    MatchReward = 4,

    /// <summary>The prizes of a place.</summary>
    EventReward = 5,
    Store = 6,
}
