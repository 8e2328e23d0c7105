namespace Farshot.Game.Menu.Lobby;

/// <summary>Lets a screen that covers the whole lobby switch off what costs much.</summary>
public interface ILobbyActivityController
{
    void SetHeavyElementsActive(bool active);
}
