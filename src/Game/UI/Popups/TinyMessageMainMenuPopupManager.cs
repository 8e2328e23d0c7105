using Farshot.Engine;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI.Popups;

/// <summary>Shows short notes above everything else, from anywhere in the game.</summary>
public sealed class TinyMessageMainMenuPopupManager(UIService ui)
{
    private TinyMessagePopup? popup;

    /// <param name="message">In the player's language.</param>
    /// <param name="duration">Seconds.</param>
    public void ShowTinyMessage(string message, float duration = 2)
    {
        if (popup.Live is null)
        {
            popup = ui.CreateScreen<TinyMessagePopup>(nameof(TinyMessagePopup));
            ui.ShowScreen(popup, UILayer.Overlay);
        }
        popup!.ShowMessage(message, duration);
    }
}
