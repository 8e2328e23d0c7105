using Farshot.Engine.Canvas;

namespace Farshot.Game.Menu.Discovery;

/// <summary>What the card of a feat shows.</summary>
/// <param name="IsClosed">The player has not discovered it: he sees only its shadow.</param>
/// <param name="NameKey">The key of its name.</param>
/// <param name="InstructionKey">The key of a sentence that says how it is earned.</param>
/// <param name="Price">The money that it brings at the player's level.</param>
public sealed record DiscoveryItemDto(bool IsClosed, int StarsCount, int Price, string NameKey, string InstructionKey, Picture? Icon);
