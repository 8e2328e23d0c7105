using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Pages;

/// <summary>The place above the pages where lessons lift what they talk about.</summary>
public sealed class TutorialsMainMenu(UIService uiService) : MainMenuElementBase<TutorialsView>(uiService)
{
    protected override string Address => nameof(TutorialsView);
    protected override UILayer Layer => UILayer.BackPopup;

    /// <summary>The dusk behind whatever a lesson talks about; see <see cref="ForegroundView"/>.</summary>
    public SceneObject? Container => View?.Container;
}

public sealed class TutorialsView : MainMenuViewBase
{
    public required SceneObject Container { get; set; }

    public static SceneObject Build()
    {
        var container = Panels.Dim();
        container.Active = false;
        return new("Tutorials") { Components = { Placement.Fill(), new TutorialsView { Container = container } }, Children = { container } };
    }
}
