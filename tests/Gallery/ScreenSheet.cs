using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Texts;
using Farshot.Game.Core;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Settings;

namespace Farshot.Gallery;

/// <summary>Screens over the menu, opened the way in which the game opens them.</summary>
internal sealed class ScreenSheet(Action<UIService, Localization> open) : Component
{
    [Inject] private readonly UIService ui = null!;
    [Inject] private readonly Localization texts = null!;

    public static SceneObject Settings() => OverMenu(static (ui, _) => ui.ShowScreen(ui.CreateScreen<SettingsScreen>(SettingsScreen.AssetName), UILayer.FrontUI));

    public static SceneObject GetMore() => OverMenu(static (ui, texts) =>
    {
        var popup = ui.CreateScreen<GetMorePopupController>(GetMorePopupController.AssetName);
        popup.Initialize(texts.GetTranslation(Constants.Localization.GET_MORE_HEADER_MONEY),
        [
            Row(FeatureIcons.PlayMatch, "PlayMatch"), Row(FeatureIcons.Headshot, "Headshot"), Row(FeatureIcons.ShopMoney, "Shop"),
            Row(FeatureIcons.RudiroTournament, "Rudiro"), Row(FeatureIcons.WorldClash, "WorldClash"),
        ]);
        ui.ShowScreen(popup, UILayer.Overlay);

        GetMoreRow Row(Picture icon, string name) => new(icon, texts.GetTranslation($"GetMore.{name}Name"), texts.GetTranslation($"GetMore.{name}Desc"), static () => { });
    });

    public static SceneObject Waiting() => new("Screen")
    {
        Components = { Placement.Fill(), new ScreenSheet(static (ui, _) => ui.Show(ui.CreateUIElement<WaitingForPlayersScreen>(nameof(WaitingForPlayersScreen)))) },
    };

    /// <summary>Money on its way to its counter, and a card that can be had.</summary>
    public static SceneObject Rewards()
    {
        var menu = MenuSheet.Build();
        ParticleController flights = new() { Money = menu.GetAllInTree<Image>().First(static image => image.Picture == CurrencyIcons.Money).Object.Require<Placement>() };
        var card = Cards.Item(WeaponIcons.Axe, "Sky Axe", RarityType.Rare, "Lv 7", 2, 1, "50/50");
        var shine = FlashAnimation.Build(30);
        shine.Require<FlashAnimation>().StartDelay = 0;
        card.Children.Add(shine);
        return new("Screen")
        {
            Components =
            {
                Placement.Fill(),
                new ScreenSheet((_, _) => flights.RunAnimation(CurrencyType.Money, card.Transform.WorldPosition).Forget()),
            },
            Children = { menu, card, new("Flights") { Components = { Placement.Fill(), flights } } },
        };
    }

    protected override void OnStart() => open(ui, texts);

    private static SceneObject OverMenu(Action<UIService, Localization> open) => new("Screen")
    {
        Components = { Placement.Fill(), new ScreenSheet(open) },
        Children = { MenuSheet.Build() },
    };
}
