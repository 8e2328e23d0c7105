namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Drives one part of the lobby. The lobby's view is made anew for every visit, while the behaviours stay. Whoever adds
/// something to the lobby registers one; they are set up in the order of their registration.
/// </summary>
public interface ILobbyTabBehaviour
{
    /// <summary>Takes up its part of a new view.</summary>
    Task ConfigureAsync(LobbyTabView view);

    /// <summary>Lets go of it at the end of the visit.</summary>
    void Stop();
}
