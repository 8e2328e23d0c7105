namespace Farshot.Game.Menu.Lobby;

/// <summary>Disables expensive parts of the lobby while a screen covers it completely.</summary>
public interface ILobbyActivityController
{
    void SetHeavyElementsActive(bool active);
}
