using Farshot.Game.Core;

namespace Farshot.Game.Menu.GetMore;

/// <summary>Something that brings the player money or gems. Whoever has it registers it with the services.</summary>
/// <param name="IsOpen">Whether the player can earn there right now.</param>
/// <param name="NavigateAsync">Takes him there.</param>
/// <param name="IsInLobby">It is entered from the lobby, where he is again when he leaves it.</param>
public sealed record GetMoreSource(FeatureId Kind, Func<bool> IsOpen, Func<Task> NavigateAsync, bool IsInLobby = false);
