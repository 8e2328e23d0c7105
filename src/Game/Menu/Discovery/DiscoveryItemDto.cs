using Farshot.Engine.Canvas;

namespace Farshot.Game.Menu.Discovery;

/// <summary>What the card of a feat shows.</summary>
/// <param name="IsClosed">The player has not discovered it: he sees only its shadow.</param>
/// <param name="Price">The money that it brings at the player's level.</param>
public sealed record DiscoveryItemDto(bool IsClosed, int StarsCount, int Price, string Name, Picture? Icon);
