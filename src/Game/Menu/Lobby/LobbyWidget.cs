using Farshot.Engine;

namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Something that a feature shows in the lobby. Registered with the services, it is found by itself. What changes from visit to
/// visit is the matter of an <see cref="ILobbyWidget"/> in it.
/// </summary>
/// <param name="Order">In its place, the lowest comes first.</param>
/// <param name="Build">Makes it, anew for every visit.</param>
public sealed record LobbyWidget(LobbyPlace Place, int Order, Func<SceneObject> Build)
{
    // What stands in a column has this size, so that both sides are in step.
    public const float Width = 176;
    public const float Height = 222;

    /// <summary>The room between two of them.</summary>
    public const float Gap = 40;
}
