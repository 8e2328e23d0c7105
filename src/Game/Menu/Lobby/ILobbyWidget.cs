namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Component that updates a <see cref="LobbyWidget"/>: configures it at the start of a visit, hides it while there is nothing to
/// show, and releases everything at the end.
/// </summary>
public interface ILobbyWidget
{
    void InitializeSelf();
    void DisposeSelf();
}
