using Farshot.Engine;

namespace Farshot.Game.Menu.Pages;

/// <summary>
/// A way into a tourney from the page of the tourneys: best a <see cref="TourneyCard"/>, which leads there when it is clicked
/// and switches itself off while there is nothing to enter.
/// </summary>
public sealed record RankedEntry(int Order, Func<SceneObject> Build);
