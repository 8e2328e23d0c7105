using Farshot.Engine;

namespace Farshot.Game.Menu;

/// <summary>A page of the main menu, or something that stays around the pages.</summary>
public interface IMainMenuTab
{
    /// <summary>It is there, or its view is just appearing.</summary>
    bool IsPresented { get; }

    /// <summary>Makes the view beforehand, so that showing it costs nothing.</summary>
    Task Prepare();

    Task Show();
    void Hide();

    /// <summary>A page in which something fails is still a page: the player can leave it.</summary>
    sealed async Task ShowSafely()
    {
        try { await Show(); }
        catch (Exception error) { Log.Error($"{GetType().Name} is not as it should be", error); }
    }
}
