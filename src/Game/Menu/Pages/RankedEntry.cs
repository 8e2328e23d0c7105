using Farshot.Engine;

namespace Farshot.Game.Menu.Pages;

/// <summary>
/// Entry of a tourney on the tourneys page, usually a <see cref="TourneyCard"/>. It navigates to the tourney on a click.
/// </summary>
public sealed record RankedEntry(int Order, Func<SceneObject> Build)
{
    /// <summary>Whether the entry is shown; evaluated each time the page opens.</summary>
    public Func<bool> IsOn { get; init; } = static () => true;
}
