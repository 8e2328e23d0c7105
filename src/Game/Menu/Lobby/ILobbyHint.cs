using Farshot.Engine;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Lobby component with a target for the tutorial hand, which points new players to it.</summary>
public interface ILobbyHint
{
    /// <summary>Priority: the hand points at the target with the lowest value.</summary>
    int Order { get; }

    /// <summary>Null while there is nothing to point at.</summary>
    SceneObject? Target { get; }
}
