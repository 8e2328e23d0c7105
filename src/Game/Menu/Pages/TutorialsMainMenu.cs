using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Pages;

/// <summary>Overlay above the pages for objects that a tutorial highlights.</summary>
public sealed class TutorialsMainMenu(UIService uiService) : MainMenuElementBase<TutorialsView>(uiService)
{
    protected override string Address => nameof(TutorialsView);
    protected override UILayer Layer => UILayer.BackPopup;

    /// <summary>Dimmed background of highlighted objects; see <see cref="ForegroundView"/>. It does not block input on its children.</summary>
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
