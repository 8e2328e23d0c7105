using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Settings;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>Screens over the menu, opened in the same way as in the game.</summary>
internal sealed class ScreenSheet(Action<ScreenSheet> open) : Component
{
    [Inject] private readonly UIService ui = null!;
    [Inject] private readonly UiManager manager = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    public static SceneObject Settings() => OverMenu(static sheet =>
    {
        sheet.configs.Change<SettingsScreenRemoteConfig>(static config => config with { CommunityUrl = "https://players.example" });
        sheet.ui.ShowScreen(sheet.ui.CreateScreen<SettingsScreen>(SettingsScreen.AssetName), UILayer.FrontUI);
    });

    public static SceneObject GetMore() => OverMenu(static sheet =>
    {
        var popup = sheet.ui.CreateScreen<GetMorePopupController>(GetMorePopupController.AssetName);
        popup.Initialize(sheet.texts.GetTranslation(Constants.Localization.GET_MORE_HEADER_MONEY),
        [
            Row(FeatureIcons.PlayMatch, "PlayMatch"), Row(FeatureIcons.Headshot, "Headshot"), Row(FeatureIcons.ShopMoney, "Shop"),
            Row(FeatureIcons.RudiroTournament, "Rudiro"), Row(FeatureIcons.WorldClash, "WorldClash"),
        ]);
        sheet.ui.ShowScreen(popup, UILayer.Overlay);

        GetMoreRowModel Row(Picture icon, string name) =>
            new(icon, sheet.texts.GetTranslation($"GetMore.{name}Name"), sheet.texts.GetTranslation($"GetMore.{name}Desc"), static () => { });
    });

    public static SceneObject Message() => OverMenu(static sheet =>
    {
        var popup = sheet.ui.CreateScreen<MessagePopup>(MessagePopup.AssetName);
        popup.SetContentWithTranslation("LevelMigration.Title", "LevelMigration.Message");
        sheet.ui.ShowScreen(popup, UILayer.Overlay);
    });

    public static SceneObject Waiting() => OverMenu(static sheet => sheet.manager.ShowUiElement<WaitingForPlayersScreen>().Introduce("Kira"), hasMenu: false);

    /// <summary>Money flying to its counter, and a card that is available.</summary>
    public static SceneObject Rewards()
    {
        var menu = MenuSheet.Build();
        ParticleController flights = new()
        {
            Money = menu.GetAllInTree<Image>().First(static image => image.Picture == CurrencyIcons.Money).Object.Require<Placement>(),
        };
        var card = RewardCard.Build(new(WeaponIcons.Axe, "Item.AcademyStarAxe", RarityType.Rare, 50), 250);
        var shine = FlashAnimation.Build(30);
        shine.Require<FlashAnimation>().StartDelay = 0;
        card.Children.Add(shine);
        return new("Screen")
        {
            Components =
            {
                Placement.Fill(),
                new ScreenSheet(_ => flights.RunAnimation(CurrencyType.Money, card.Transform.WorldPosition).Forget()),
            },
            Children = { menu, card, new("Flights") { Components = { Placement.Fill(), flights } } },
        };
    }

    protected override void OnStart() => open(this);

    private static SceneObject OverMenu(Action<ScreenSheet> open, bool hasMenu = true)
    {
        SceneObject screen = new("Screen") { Components = { Placement.Fill(), new Surface { Skin = new CliffsSkin() }, new ScreenSheet(open) } };
        if (hasMenu) screen.Children.Add(MenuSheet.Build());
        return screen;
    }
}
