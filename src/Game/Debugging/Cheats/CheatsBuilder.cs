using System.Globalization;
using Farshot.Engine;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Base of a group of cheats on a debug page.</summary>
public abstract class CheatsBuilder
{
    protected abstract string ContextName { get; }

    public void DrawCheats(Screen screen)
    {
        screen.OpenFoldout(ContextName, opened: false);
        DrawCheatsContent(screen);
        screen.CloseFoldout();
    }

    protected abstract void DrawCheatsContent(Screen screen);

    /// <summary>A button with a field for a whole number, which is 0 again when the page is refreshed.</summary>
    protected static SceneObject NumberButton(Screen screen, string label, Action<int> callback, string placeholder = "0") =>
        screen.ButtonWithInput(label, placeholder, text =>
        {
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var number)) callback(number);
        }, static () => "0");
}
