using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Menu.Lobby.ArenaPanel;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Lobby;

public static class LobbyTabTemplate
{
    public static SceneObject Build()
    {
        SceneObject flatFighter = new("Flat fighter")
        {
            Components = { Placement.Fill(), new Image { KeepsShape = true }, new PreviewPicture { Id = LobbyCharacterPreviewController.PictureId } },
        };
        SceneObject background = new("Background") { Components = { Placement.Fill(), new Surface { Skin = new CliffsSkin() } }, Children = { flatFighter } };
        var arena = ArenaSelectionTemplate.Build();
        var money = InsufficientMoneySubView.Build();
        var discovery = Buttons.Place(FeatIcons.Bullseye, "", Tone.Violet);
        discovery.Find("Text")!.Translate("Menu.Feats");
        var tournament = ClosedWidget.Build(FeatureIcons.BullseyeBlitz, "GetMore.BullseyeBlitzName", 25);
        SceneObject tournamentHolder = new("Tournament") { Components = { Placement.Sized(140, 132) }, Children = { tournament } };
        SceneObject widgets = new("Widgets")
        {
            Components = { Placement.Fill(), new SmallWidgetsHolder() },
            Children =
            {
                Side(0, discovery, ClosedWidget.Build(FeatureIcons.Leagues, "Menu.Leagues", 1), ClosedWidget.Build(FeatureIcons.Headshot, "GetMore.HeadshotName", 5)),
                Side(1, ClosedWidget.Build(FeatureIcons.WorldClash, "GetMore.WorldClashName", 20), tournamentHolder),
            },
        };
        SceneObject fighter = new("Fighter")
        {
            Components =
            {
                Placement.At(0.5f, 0.5f, 0, 60, 560, 900), new HitArea(),
                new PlayerInteractableRotator { IsMainMenu = true, RestAngleY = -18, MainMenuAnimationTriggers = ["Victory", "Laugh", "Spin", "Dance"] },
            },
        };
        SceneObject heavy = new("Heavy") { Components = { Placement.Fill() }, Children = { widgets, money, arena } };
        return new("Lobby")
        {
            Components =
            {
                Placement.Fill(),
                new LobbyTabView
                {
                    ArenaSelection = arena.Require<ArenaSelectionSubView>(),
                    InsufficientMoney = money.Require<InsufficientMoneySubView>(),
                    SmallWidgets = widgets.Require<SmallWidgetsHolder>(),
                    DiscoveryButton = discovery.Require<Button>(),
                    HeavyElementsContainer = heavy,
                    Parents = new Dictionary<string, SceneObject> { ["ActionTournamentHolder"] = tournamentHolder },
                    Background = background,
                    FlatFighter = flatFighter,
                },
            },
            Children = { background, fighter, heavy },
        };
    }

    private static SceneObject Side(float edge, params ReadOnlySpan<SceneObject> buttons)
    {
        SceneObject side = new("Side")
        {
            Components = { Placement.At(edge, 1, edge == 0 ? 30 : -30, -300, 140, 700), new VerticalGroup { Spacing = 52, Alignment = new(0.5f, 1) } },
        };
        foreach (var button in buttons) side.Children.Add(button);
        return side;
    }
}
