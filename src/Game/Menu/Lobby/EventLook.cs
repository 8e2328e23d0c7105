using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu.Lobby;

/// <summary>By what an event is known in the lobby.</summary>
/// <param name="Emblem">Null when the shield shows something else.</param>
/// <param name="Name">The key of its name.</param>
/// <param name="Rival">The colour of the other side, where two sides play against each other.</param>
public sealed record EventLook(Picture? Emblem, string Name, Tone Tone, Tone? Rival = null);
