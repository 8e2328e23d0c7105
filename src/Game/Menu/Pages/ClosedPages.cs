using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Pages;

/// <summary>
/// Pages of the menu whose doors are still shut: a sign says what will be there. Whoever opens one takes it from here and
/// registers its real view.
/// </summary>
public static class ClosedPages
{
    public static readonly IReadOnlySet<GameState> All = new HashSet<GameState> { GameState.Armory };

    public static void Install(ScopeBuilder services)
    {
        services.Add(UiTemplate.Of<ArmoryTabView>(static () => Build(new ArmoryTabView(), BuildFigure(), "Menu.Armory", "Menu.ArmoryText")));
    }

    private static SceneObject Build(MainMenuViewBase view, Picture icon, string name, string text) =>
        Build(view, Parts.Icon("Icon", icon, Placement.At(0.5f, 1, 0, -20, 300, 300)), name, text);

    /// <param name="piece">What there is to see already; it hangs from the top of the sign.</param>
    /// <param name="name">The key of the page's name.</param>
    /// <param name="text">The key of what will be found there.</param>
    private static SceneObject Build(MainMenuViewBase view, SceneObject piece, string name, string text)
    {
        var height = piece.Require<Placement>().Size.Y;
        var sign = Panels.Popup("", 860, 460 + height, hasClose: false);
        sign.Find("Ribbon")!.Translate(name);
        var content = sign.Find("Content")!;
        content.Children.Add(piece);
        content.Children.Add(Parts.Label("Text", "", TextStyles.Body with { Size = 42 }, Placement.AlongTop(130, new(30, 40 + height, 30, 0))).Translate(text));
        content.Children.Add(Parts.Label("Later", "", TextStyles.Body with { Size = 38 }, Placement.AlongBottom(70, new(30, 0, 30, 20)), KitColors.SoftInk).Translate("HomeScreen.OpensLater"));
        return new(view.GetType().Name)
        {
            Components = { Placement.Fill(), new Surface { Skin = new CliffsSkin() }, view },
            Children = { sign },
        };
    }

    /// <summary>The player's fighter, who turns under a finger.</summary>
    private static SceneObject BuildFigure() => new("Stage")
    {
        Components = { Placement.At(0.5f, 1, 0, -10, 690, 920), new Surface { Skin = new StageSkin() } },
        Children =
        {
            new("Fighter")
            {
                Components =
                {
                    Placement.Fill(), new Image(), new PreviewPicture { Id = ArmoryPreview.PictureId },
                    new PlayerInteractableRotator { PreviewTransformKey = ArmoryPreview.TransformId, RestAngleY = 20 },
                },
            },
        },
    };
}
