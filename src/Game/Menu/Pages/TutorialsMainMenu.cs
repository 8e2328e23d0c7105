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

    /// <summary>The dusk behind whatever a lesson talks about; see <see cref="ForegroundView"/>. It keeps nobody from what lies in it.</summary>
    public SceneObject? Container => View?.Container;
}

public sealed class TutorialsView : MainMenuViewBase
{
    public required SceneObject Container { get; set; }

    public static SceneObject Build()
    {
        SceneObject container = new("Dusk") { Active = false, Components = { Placement.Fill(), new Surface { Skin = new DimSkin(), IsHitTarget = false } } };
        return new("Tutorials") { Components = { Placement.Fill(), new TutorialsView { Container = container } }, Children = { container } };
    }
}
