using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Navigation;
using Farshot.Game.Menu.Pages;

namespace Farshot.Game.Menu;

/// <summary>The parts around the pages of the main menu: its bars, and the background for tutorials.</summary>
public sealed class MenuFrame(NavigationBar navigation, HeaderBar header, TutorialsMainMenu tutorials)
{
    private readonly IMainMenuTab[] parts = [navigation, header, tutorials];

    public void Prepare()
    {
        foreach (var part in parts) part.Prepare().Forget();
    }

    public Task Show() => Task.WhenAll(parts.Select(static part => part.ShowSafely()));

    public void Hide()
    {
        foreach (var part in parts) part.Hide();
    }

    /// <summary>Highlights the button of the present page. Returns false while there is no bar for it.</summary>
    public bool TryHighlight(GameState page)
    {
        if (navigation.IsPresented) navigation.ShowTabChanged(page);
        return navigation.IsPresented;
    }
}
