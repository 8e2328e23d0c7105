namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// A component of a <see cref="LobbyWidget"/> that sets it up when a visit to the lobby begins, or hides it while it has nothing to
/// say, and lets go of everything at the end.
/// </summary>
public interface ILobbyWidget
{
    void InitializeSelf();
    void DisposeSelf();
}
