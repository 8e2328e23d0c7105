namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Controller of a part of the lobby. The lobby's view is created for every visit, while the controllers persist. Register an
/// instance for each part; they are configured in the order of their registration.
/// </summary>
public interface ILobbyTabBehaviour
{
    /// <summary>Connects to a new view.</summary>
    Task ConfigureAsync(LobbyTabView view);

    /// <summary>Disconnects from the view at the end of the visit.</summary>
    void Stop();
}
