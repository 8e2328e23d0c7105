using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI.Menu.Pages;

/// <summary>The place above the pages where lessons lift what they talk about.</summary>
public sealed class TutorialsMainMenu(UIService uiService) : MainMenuElementBase<TutorialsView>(uiService)
{
    protected override string Address => nameof(TutorialsView);
    protected override UILayer Layer => UILayer.BackPopup;

    public SceneObject? Container => View?.Object;
}

public sealed class TutorialsView : MainMenuViewBase
{
    public static SceneObject Build() => new("Tutorials") { Components = { Placement.Fill(), new TutorialsView() } };
}
