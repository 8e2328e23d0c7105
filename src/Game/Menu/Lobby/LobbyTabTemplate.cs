using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Menu.Lobby.ArenaPanel;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Template of the lobby: the fighter, the main button, and areas for the features' widgets, see <see cref="LobbyWidget"/>.</summary>
public static class LobbyTabTemplate
{
    private const float Side = 34; // distance from the window's edge
    private static readonly Color Sky = Color.Parse("#1c3fc4");

    private const float BesideDuel = 410; // distance from the centre

    public static SceneObject Build()
    {
        SceneObject flatFighter = new("Flat fighter")
        {
            Components = { Placement.Fill(), new Image { KeepsShape = true }, new PreviewPicture { Id = LobbyCharacterPreviewController.PictureId } },
        };
        SceneObject background = new("Background") { Components = { Placement.Fill(), new Surface { Skin = new CliffsSkin() } }, Children = { flatFighter } };
        SceneObject fighter = new("Fighter")
        {
            Components =
            {
                Placement.At(0.5f, 0.5f, 0, 60, 560, 900), new HitArea(),
                new PlayerInteractableRotator { IsMainMenu = true, RestAngleY = -18, MainMenuAnimationTriggers = ["Victory", "Laugh", "Spin", "Dance"] },
            },
        };
        var arena = ArenaSelectionTemplate.Build();
        var widgets = Widgets();
        var money = InsufficientMoneySubView.Build(OffersPlace(LobbyWidget.Height), widgets.Require<SmallWidgetsHolder>().Places[LobbyPlace.Offers]);
        Group controls = new();
        SceneObject heavy = new("Heavy") { Components = { Placement.Fill(), controls }, Children = { arena, widgets, money } };
        var welcome = ArenaWelcome.Build(controls);
        return new("Lobby")
        {
            Components =
            {
                Placement.Fill(),
                new LobbyTabView
                {
                    ArenaSelection = arena.Require<ArenaSelectionSubView>(),
                    SmallWidgets = widgets.Require<SmallWidgetsHolder>(),
                    InsufficientMoney = money.Require<InsufficientMoneySubView>(),
                    HeavyElementsContainer = heavy,
                    ArenaWelcome = welcome.Require<ArenaWelcome>(),
                    Background = background,
                    FlatFighter = flatFighter,
                },
            },
            Children =
            {
                background,
                Parts.Surface("Ground shade", FadeSkin.To(KitColors.Shade.WithAlpha(0.66f), end: 0.9f), Placement.AlongBottom(640)),
                Parts.Surface("Sky shade", new FadeSkin(Sky.WithAlpha(0.55f), Sky.WithAlpha(0)), Placement.AlongTop(460)),
                fighter, heavy, welcome,
            },
        };
    }

    private static Placement OffersPlace(float height) => Placement.At(1, 1, -Side, -212, LobbyWidget.Width, height);

    private static SceneObject Widgets()
    {
        Dictionary<LobbyPlace, SceneObject> places = new()
        {
            [LobbyPlace.Events] = Column(Placement.At(0, 1, Side, -212, LobbyWidget.Width, 0)),
            [LobbyPlace.Offers] = Column(OffersPlace(0)),
            [LobbyPlace.LeftOfDuel] = Column(Placement.At(0.5f, 0, -BesideDuel, ArenaSelectionTemplate.PlayAbove, 0, 0)),
            [LobbyPlace.RightOfDuel] = Column(Placement.At(0.5f, 0, BesideDuel, ArenaSelectionTemplate.PlayAbove, 0, 0)),
            [LobbyPlace.Top] = Column(Placement.At(0.5f, 1, 0, -316, 0, 0)), // the last child, since it may unfold above the others
        };
        SceneObject widgets = new("Widgets") { Components = { Placement.Fill(), new SmallWidgetsHolder { Places = places } } };
        foreach (var place in places.Values) widgets.Children.Add(place);
        return widgets;
    }

    /// <summary>The size grows from the anchor.</summary>
    private static SceneObject Column(Placement place)
    {
        place.Fit = Fit.Both;
        return new("Place") { Components = { place, new VerticalGroup { Spacing = LobbyWidget.Gap } } };
    }
}
