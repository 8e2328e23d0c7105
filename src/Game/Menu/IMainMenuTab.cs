using Farshot.Engine;

namespace Farshot.Game.Menu;

/// <summary>A page of the main menu, or a bar around the pages.</summary>
public interface IMainMenuTab
{
    /// <summary>Whether it is visible, or its view is about to appear.</summary>
    bool IsPresented { get; }

    /// <summary>Creates the view in advance, so that showing it is fast.</summary>
    Task Prepare();

    Task Show();
    void Hide();

    /// <summary>Shows the page and logs errors, so that the player can always leave it.</summary>
    sealed async Task ShowSafely()
    {
        try { await Show(); }
        catch (Exception error) { Log.Error($"{GetType().Name} could not be shown completely", error); }
    }
}
