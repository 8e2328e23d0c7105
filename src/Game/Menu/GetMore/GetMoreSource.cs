using Farshot.Game.Core;

namespace Farshot.Game.Menu.GetMore;

/// <summary>A source of money or gems. Register one instance for each with the services.</summary>
/// <param name="IsOpen">Whether the source is available at the moment.</param>
/// <param name="NavigateAsync">Navigates to the source.</param>
/// <param name="IsInLobby">Whether it is entered from the lobby and returns there.</param>
public sealed record GetMoreSource(FeatureId Kind, Func<bool> IsOpen, Func<Task> NavigateAsync, bool IsInLobby = false);
