using Farshot.Engine;

namespace Farshot.Game.Menu.Pages;

/// <summary>
/// Entry of a tourney on the tourneys page, usually a <see cref="TourneyCard"/>. It navigates to the tourney on a click, and
/// hides itself while there is nothing to enter.
/// </summary>
public sealed record RankedEntry(int Order, Func<SceneObject> Build);
