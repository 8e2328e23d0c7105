using Farshot.Engine;

namespace Farshot.Game.Menu.Lobby;

/// <summary>A component in the lobby that has something to touch which a new player may overlook. A hand points at it.</summary>
public interface ILobbyHint
{
    /// <summary>There is one hand: of several, the lowest gets it.</summary>
    int Order { get; }

    /// <summary>Null while there is nothing to point at.</summary>
    SceneObject? Target { get; }
}
