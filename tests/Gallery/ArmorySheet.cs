using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.Armory;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The armory, and the lobby, of somebody who has played for a week or two.</summary>
internal sealed class ArmorySheet : Component
{
    private static readonly (string Id, int Level, int Stars, int Cards, bool IsWorn)[] Gear =
    [
        ("TouristFB-771AxeRare", 46, 2, 18, true), ("LightweightSpearRare", 33, 2, 50, true), ("ValkyrieCrown", 38, 2, 12, true), ("SportsUniformRare", 51, 3, 64, true), ("SunKeeperBow", 48, 2, 50, true),
        ("AcademyStarAxe", 41, 1, 9, false), ("ArcaneWraith_Epic", 12, 0, 4, false), ("RamhornBowRare", 44, 3, 22, false), ("RockUniform02", 30, 2, 16, false),
        ("RedPerformanceGlassesRare", 40, 3, 100, false), ("LifeguardBow", 35, 4, 138, false), ("LifeguardAxe", 36, 3, 71, false), ("LifeguardUniform", 42, 3, 94, false),
        ("TrailCapRare", 28, 2, 31, false), ("SpartanSpearUncommon", 31, 4, 120, false), ("RegularUniformUncommon", 26, 3, 40, false),
        ("WoodenBowUncommon", 22, 2, 37, false),
    ];

    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly StatService stats = null!;
    [Inject] private readonly RankUpService stars = null!;
    [Inject] private readonly UiManager ui = null!;
    [Inject] private readonly Localization texts = null!;

    /// <summary>The item whose window is open.</summary>
    public string? Chosen { get; init; }

    /// <summary>It gets a star.</summary>
    public bool IsStarred { get; init; }

    /// <summary>Its second page is open.</summary>
    public bool IsStarPage { get; init; }

    /// <param name="isFinished">The chosen item has all levels and stars.</param>
    public static MenuEntry Page(string name, int money, string? chosen = null, bool isStarred = false, bool isStarPage = false, bool isFinished = false) => new(name, GameState.Armory)
    {
        Changes = services =>
        {
            services.Add(UiTemplate.Of<NewStarScreen>(NewStarScreen.Build));
            services.Add(UiTemplate.Of<ArmoryTabView>(() =>
            {
                var page = ArmoryTemplate.Build();
                page.Add(new ArmorySheet { Chosen = chosen, IsStarred = isStarred, IsStarPage = isStarPage || isStarred });
                return page;
            }));
        },
        Prepare = services =>
        {
            Own(services, money, isStarred ? 18 : 0);
            if (isFinished) Finish(services, chosen!);
        },
    };

    /// <summary>Gives an item all stars and levels that it can have.</summary>
    public static void Finish(Scope services, string id)
    {
        var inventory = services.Get<InventoryManager>();
        while (!inventory.IsItemOnMaxStars(id)) inventory.IncrementStars(id);
        while (inventory.TryUpgrade(id, force: true)) { }
    }

    /// <summary>Gives the player all that.</summary>
    public static void Own(Scope services, int money, int extraCards = 0)
    {
        var inventory = services.Get<InventoryManager>();
        using var anything = services.Get<IllegalItemSafeguard>().Suppress();
        services.Get<GameplayManager>().SetPlayerName("Robin");
        inventory.RemoveAllItems();
        foreach (var (id, level, stars, cards, isWorn) in Gear)
        {
            inventory.AddItem(id, 1, TransactionPayload.Default);
            inventory.AddItem(id, cards, TransactionPayload.Default);
            for (var i = 1; i < level; i++) inventory.TryUpgrade(id, force: true);
            for (var i = 0; i < stars; i++) inventory.IncrementStars(id);
            if (!isWorn) continue;
            var before = inventory.GetEquippedItemIdByType(inventory.GetItem(id)!.SlotType);
            if (before == id) continue;
            if (before.Length > 0) inventory.UnEquipItem(before);
            inventory.EquipItem(id);
        }
        for (var win = 0; win < 64; win++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        inventory.AddItem("AcademyStarAxe", extraCards, TransactionPayload.Default);
        inventory.AddItem(Constants.Currencies.Money, money - (int)inventory.MoneyWallet.Balance, TransactionPayload.Default);
        inventory.AddItem(Constants.Currencies.Gems, 365, TransactionPayload.Default);
    }

    protected override void OnStart() => ShowArmory();

    private void ShowArmory()
    {
        var page = Object.Require<ArmoryPage>();
        var owned = inventory.GetItemsSorted().ToList();
        foreach (var item in owned.Where(static item => item.IsEquipped)) page.ShowWorn(item.SlotType, Look(item));
        page.ShowPower(owned.Where(static item => item.IsEquipped).Sum(Power));
        page.ShowShelf(owned.Where(static item => !item.IsEquipped).Select(Look));
        page.PlayerName.Text = "Robin";
        if (Chosen is { } id) Open(inventory.GetItem(id)!);
    }

    private void Open(IEquipmentReadonly item)
    {
        var screen = ChosenCardTemplate.Build();
        Object.Children.Add(screen);
        var window = screen.Require<ChosenCardWindow>();
        window.Show(item.Item, Look(item), item.IsEquipped, inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible);
        window.ShowGrowth(Growth(item, IsStarPage), IsStarPage);
        if (IsStarred) GiveStar(item).Forget();
    }

    private async Task GiveStar(IEquipmentReadonly item)
    {
        await Wait.Seconds(0.5); // the picture is taken soon after the star has landed
        int Of(string what, int stars) => stats.GetValueAtStarLevel(item.Item, what, item.Level, stars);
        (Picture, int) Gain(Picture icon, string what) => (icon, Of(what, item.Stars + 1) - Of(what, item.Stars));
        ui.ShowUiElement<NewStarScreen>(UILayer.FrontPopup, screen => screen.Initialize(
            item.Item, texts.GetTranslation(item.Item.LocalizedName), item.Stars + 1,
            Of(Constants.Characteristics.CombatPower, item.Stars), Of(Constants.Characteristics.CombatPower, item.Stars + 1),
            Gain(StatIcons.Damage, Constants.Characteristics.DamageBase), Gain(StatIcons.Health, Constants.Characteristics.HealthBase)));
    }

    private GearGrowth Growth(IEquipmentReadonly item, bool isStar)
    {
        var isLast = isStar ? item.IsMaxStars : item.IsOnMaxLevel;
        var next = isLast ? (item.Level, item.Stars) : isStar ? (item.Level, Stars: item.Stars + 1) : (Level: item.Level + 1, item.Stars);
        GearCost[] costs = isLast ? []
            : !isStar ? [new(CurrencyIcons.Money, inventory.GetItemUpgradePrice(item.Id), inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible)]
            : [new(CurrencyIcons.Card, stats.GetNeededCardAmount(item), stats.GetHasEnoughCards(item)), new(CurrencyIcons.Gems, stars.GetGemCost(item), stars.HasEnoughGems(item))];
        return new()
        {
            Stats = [Stat(StatIcons.Damage, Constants.Characteristics.DamageBase), Stat(StatIcons.Health, Constants.Characteristics.HealthBase)],
            Costs = [.. costs.Where(static cost => cost.Amount > 0)],
        };

        GearStat Stat(Picture icon, string name)
        {
            var (now, later, most) = (Value(item.Item, item.Level, item.Stars), Value(item.Item, next.Level, next.Stars), Value(item.Item, Math.Max(60, item.Level), item.Stars));
            var best = items.GetItems().Where(other => other.SlotType == item.SlotType).Max(other => Value(other, 60, 2));
            return new(icon, name, now, later - now, most, Math.Max(best, later));

            int Value(Item of, int level, int stars) => stats.GetValueAtStarLevel(of, name, level, stars);
        }
    }

    private GearLook Look(IEquipmentReadonly item) => new(PhotoPicture.Load(AssetFolder.PathOf(ItemPicture.PathOf(item.Id))), item.Item.LocalizedName, item.Item.Rarity)
    {
        Level = item.Level,
        Stars = item.Stars,
        Power = Power(item),
        Cards = item.Amount,
        NeededCards = item.IsMaxStars ? 0 : stats.GetNeededCardAmount(item),
        CanImprove = inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible || stars.ShouldShowRankUpNotification(item),
    };

    private int Power(IEquipmentReadonly item) => stats.GetValueFromEquipment(item, Constants.Characteristics.CombatPower);
}
