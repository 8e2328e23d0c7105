using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Visual identity of an event in the lobby.</summary>
/// <param name="Emblem">Null when the shield shows something else.</param>
/// <param name="Name">Localization key of the name.</param>
/// <param name="Rival">The colour of the other team, for events with two teams.</param>
public sealed record EventLook(Picture? Emblem, string Name, Tone Tone, Tone? Rival = null);
