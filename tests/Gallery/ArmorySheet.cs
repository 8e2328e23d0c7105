using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Armory;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;

namespace Farshot.Gallery;

/// <summary>The armory and the lobby of a player after one or two weeks.</summary>
internal static class ArmorySheet
{
    private static readonly (string Id, int Level, int Stars, int Cards, bool IsWorn)[] Gear =
    [
        ("TouristFB-771AxeRare", 46, 2, 18, true), ("LightweightSpearRare", 33, 2, 50, true), ("ValkyrieCrown", 38, 2, 12, true),
        ("SportsUniformRare", 51, 3, 64, true), ("SunKeeperBow", 48, 2, 50, true),
        ("AcademyStarAxe", 41, 1, 9, false), ("ArcaneWraith_Epic", 12, 0, 4, false), ("RamhornBowRare", 44, 3, 22, false), ("RockUniform02", 30, 2, 16, false),
        ("RedPerformanceGlassesRare", 40, 3, 100, false), ("LifeguardBow", 35, 4, 138, false), ("LifeguardAxe", 36, 3, 71, false),
        ("LifeguardUniform", 42, 3, 94, false),
        ("TrailCapRare", 28, 2, 31, false), ("SpartanSpearUncommon", 31, 4, 120, false), ("RegularUniformUncommon", 26, 3, 40, false),
        ("WoodenBowUncommon", 22, 2, 37, false),
    ];

    /// <param name="isFinished">The chosen item has all levels and stars.</param>
    public static MenuEntry Page(string name, int money, string? chosen = null, bool isStarred = false, bool isStarPage = false, bool isFinished = false,
        bool isUpgraded = false) => new(name, GameState.Armory)
        {
            Prepare = services =>
            {
                Own(services, money, isStarred ? 18 : 0);
                if (isFinished) Finish(services, chosen!);
            },
            Then = game =>
            {
                if (chosen is null) return;
                var card = game.World.GetAll<ArmoryPage>().Single().ChosenCard;
                card.Open(chosen);
                if (isStarPage || isStarred) card.Window.StarTab.Object.Require<Button>().PointerClick(default);
                if (isStarred) card.Window.UpgradeButton.PointerClick(default);
                if (isUpgraded) Upgrade(card).Forget();
            },
        };

    /// <summary>A page of the menu with more money than fits into the counters.</summary>
    public static MenuEntry Rich(string name, GameState page, string language) => new(name, page, language)
    {
        Prepare = static services =>
        {
            LobbySheet.HidePopups(services);
            Own(services, 1_234_567);
            services.Get<InventoryManager>().AddItem(Constants.Currencies.Gems, 12_345, TransactionPayload.Default);
        },
    };

    private static async Task Upgrade(ChosenCard card)
    {
        await Wait.Seconds(0.75);
        card.Window.UpgradeButton.PointerClick(default);
    }

    /// <summary>The shelf with new items, or scrolled down.</summary>
    public static MenuEntry Scrolled(string name, float progress) => new(name, GameState.Armory)
    {
        Prepare = static services =>
        {
            Own(services, 248);
            services.Get<InventoryManager>().AddItem("MSBowRare", 1, TransactionPayload.Default);
        },
        Then = game => game.World.GetAll<ArmoryPage>().Single().List.Progress = new(0, progress),
    };

    /// <summary>Gives an item all stars and levels.</summary>
    public static void Finish(Scope services, string id)
    {
        var inventory = services.Get<InventoryManager>();
        while (!inventory.IsItemOnMaxStars(id)) inventory.IncrementStars(id);
        while (inventory.TryUpgrade(id, force: true)) { }
    }

    /// <summary>Gives the player this equipment and money.</summary>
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
        services.Get<ItemCardDataProvider>().ForgetNews();
        for (var win = 0; win < 64; win++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        inventory.AddItem("AcademyStarAxe", extraCards, TransactionPayload.Default);
        inventory.AddItem(Constants.Currencies.Money, money - (int)inventory.MoneyWallet.Balance, TransactionPayload.Default);
        inventory.AddItem(Constants.Currencies.Gems, 365, TransactionPayload.Default);
    }
}
