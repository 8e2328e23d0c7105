using Farshot.Engine;

namespace Farshot.Game.Menu.Lobby;

/// <summary>The small buttons at the lobby's sides that lead to events.</summary>
public sealed class SmallWidgetsHolder : Component
{
    public void Configure()
    {
        foreach (var widget in Object.GetAllInTree<ILobbyWidget>()) widget.InitializeSelf();
    }

    public void Stop()
    {
        foreach (var widget in Object.GetAllInTree<ILobbyWidget>()) widget.DisposeSelf();
    }
}

/// <summary>A component that shows one event in the lobby.</summary>
public interface ILobbyWidget
{
    void InitializeSelf();
    void DisposeSelf();
}
