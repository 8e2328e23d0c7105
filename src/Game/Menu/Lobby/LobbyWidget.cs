using Farshot.Engine;

namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Widget that a feature adds to the lobby. Instances registered with the services are collected automatically. Its contents are
/// updated by an <see cref="ILobbyWidget"/> in it.
/// </summary>
/// <param name="Order">Ascending order within the area.</param>
/// <param name="Build">Creates the widget for every visit.</param>
public sealed record LobbyWidget(LobbyPlace Place, int Order, Func<SceneObject> Build)
{
    // Size of the widgets in columns, so that both sides are aligned.
    public const float Width = 176;
    public const float Height = 222;

    /// <summary>Spacing between two widgets.</summary>
    public const float Gap = 40;
}
