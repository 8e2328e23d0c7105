using Farshot.Game.App.Quality;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Common dependencies of the tournament's screen controllers.</summary>
public sealed record ActionTournamentViewControllerDependencies(UIService UIService, ActionTournamentScoringModel Scoring, QualityManager Quality,
    Lazy<ILobbyActivityController> Lobby);
