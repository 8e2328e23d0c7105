using Farshot.Game.App.Quality;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>What all screens of the tournament need.</summary>
public sealed record ActionTournamentViewControllerDependencies(UIService UIService, ActionTournamentScoringModel Scoring, QualityManager Quality,
    Lazy<ILobbyActivityController> Lobby);
