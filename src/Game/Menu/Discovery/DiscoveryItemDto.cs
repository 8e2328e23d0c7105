using Farshot.Engine.Canvas;

namespace Farshot.Game.Menu.Discovery;

/// <summary>What the card of a feat shows.</summary>
/// <param name="IsClosed">The player has not discovered it: he sees only its shadow.</param>
/// <param name="NameKey">The key of its name; null for a feat that has none.</param>
/// <param name="Price">The money that it brings at the player's level.</param>
public sealed record DiscoveryItemDto(bool IsClosed, int StarsCount, int Price, string? NameKey, Picture? Icon);
