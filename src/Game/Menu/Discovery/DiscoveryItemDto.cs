using Farshot.Engine.Canvas;

namespace Farshot.Game.Menu.Discovery;

/// <summary>Contents of a feat's card.</summary>
/// <param name="IsClosed">Whether the feat is undiscovered.</param>
/// <param name="NameKey">Localization key of the name.</param>
/// <param name="InstructionKey">Localization key of the sentence that explains how to earn it.</param>
/// <param name="Price">The money for the feat at the player's level.</param>
public sealed record DiscoveryItemDto(bool IsClosed, int StarsCount, int Price, string NameKey, string InstructionKey, Picture? Icon);
