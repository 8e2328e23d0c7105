using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Views;
using Farshot.Game.Publisher;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class InventoryTests : IDisposable
{
    private static readonly TransactionPayload Gift = new("Gift");

    private readonly ReturningPlayer player = new();
    private readonly HeadlessGame game;
    private readonly InventoryManager inventory;

    public InventoryTests()
    {
        player.Serve("ItemLevelRefundRemoteConfig", "{ IsEnabled: true }");
        player.Serve("ItemsRemoteConfig", "{ IsGemCostEnabled: true }");
        game = player.Start();
        inventory = game.Get<InventoryManager>();
    }

    public void Dispose()
    {
        game.Dispose();
        player.Dispose();
    }

    [Fact]
    public void First_card_unlocks_an_item_and_the_first_item_of_a_slot_is_equipped()
    {
        inventory.AddItem("ValkyrieAxe", 1, Gift);
        inventory.AddItem("Skull Axe", 3, Gift);
        inventory.AddItem("ValkyrieAxe", 1, Gift);
        Assert.Equal((1, 3), (inventory.GetItemAmount("ValkyrieAxe"), inventory.GetItemAmount("Skull Axe")));
        Assert.Equal("ValkyrieAxe", inventory.GetEquippedItemIdByType(EquipmentSlotType.Axe));
        Assert.False(inventory.TryRemoveItem("Skull Axe", 4, Gift));
        Assert.True(inventory.TryRemoveItem("Skull Axe", 3, Gift));
        Assert.True(inventory.HasItem("Skull Axe"));
    }

    [Fact]
    public void Reward_is_new_when_it_brings_the_first_cards_or_more_than_the_player_has()
    {
        var cards = game.Get<ItemCardDataProvider>();
        Assert.True(cards.IsNew("ValkyrieAxe", 1));
        inventory.AddItem("ValkyrieAxe", 1, Gift);
        Assert.True(cards.IsNew("ValkyrieAxe", 1));
        inventory.AddItem("ValkyrieAxe", 3, Gift);
        Assert.False(cards.IsNew("ValkyrieAxe", 3));
        Assert.True(cards.IsNew("ValkyrieAxe", 4));
    }

    [Fact]
    public void Inventory_events_are_raised_in_a_fixed_order_with_their_details()
    {
        List<string> heard = [];
        inventory.OnEquipmentUnlocked += (item, _) => heard.Add($"unlocked {item.Id}");
        inventory.OnStateChanged += change =>
            heard.Add($"{change.Id} {change.Balance} {change.Delta} {change.Payload.WeaponType}{change.Payload.WeaponRarity}");
        inventory.OnUpdated += () => heard.Add("updated");
        inventory.MoneyWallet.BalanceChanged += change => heard.Add($"wallet {change.Balance} {change.Delta}");
        inventory.AddItem("ValkyrieAxe", 1, Gift);
        inventory.MoneyWallet.Set(10);
        Assert.False(inventory.MoneyWallet.TryRemove(11, Gift));
        inventory.AddItem("No Ads", 1, Gift);
        inventory.AddItem("No Ads", 1, Gift);
        Assert.Equal(
            ["unlocked ValkyrieAxe", "ValkyrieAxe 0 1 AxeEpic", "updated", "Money 10 10 ", "updated", "wallet 10 10", "No Ads 1 1 ", "updated"], heard);
        Assert.Equal("", Gift.WeaponName);
    }

    [Fact]
    public void Balances_are_capped_and_negative_amounts_are_ignored()
    {
        game.Loop.Enter(() =>
        {
            inventory.AddItem("Money", int.MaxValue, Gift);
            inventory.AddItem("Money", 5, Gift);
            inventory.AddItem("Money", -5, Gift);
            Assert.False(inventory.TryRemoveItem("Money", -5, Gift));
            inventory.AddItem("LifeguardBow", int.MaxValue, Gift);
            inventory.AddItem("LifeguardBow", 5, Gift);
        });
        Assert.Equal((int.MaxValue, int.MaxValue), (inventory.MoneyWallet.Balance, inventory.GetItemAmount("LifeguardBow")));
        Assert.Equal(2, game.Errors.Count);
    }

    [Fact]
    public void Inactive_equipment_is_replaced_unless_suppressed()
    {
        var safeguard = game.Get<IllegalItemSafeguard>();
        game.Loop.Enter(() =>
        {
            using (safeguard.Suppress())
            {
                safeguard.Suppress().Dispose(); // ends only its own suppression
                Assert.Equal("WoodenBowUncommon", safeguard.ValidateAndReplace("WoodenBowUncommon"));
                inventory.AddItem("Buzzblade", 1, Gift);
            }
            Assert.Equal("LifeguardBow", safeguard.ValidateAndReplace("WoodenBowUncommon"));
            Assert.Equal("Money", safeguard.ValidateAndReplace("Money"));
            inventory.AddItem("Buzzblade", 2, Gift); // owned already: the cards remain cards
        });
        Assert.Equal(2, inventory.GetItemAmount("Buzzblade"));
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Level_costs_exactly_its_price()
    {
        inventory.MoneyWallet.Set(99);
        Assert.Equal((UpgradeAvailability.NoMoney, false),
            (inventory.CheckUpgradeAvailability("LifeguardBow"), inventory.TryUpgrade("LifeguardBow", force: false)));
        inventory.MoneyWallet.Set(100);
        Assert.True(inventory.TryUpgrade("LifeguardBow", force: false));
        Assert.Equal((0, 2), (inventory.MoneyWallet.Balance, inventory.GetItemLevel("LifeguardBow")));
        while (inventory.TryUpgrade("LifeguardBow", force: true)) { }
        Assert.Equal((100, int.MaxValue), (inventory.GetItemLevel("LifeguardBow"), inventory.GetItemUpgradePrice("LifeguardBow")));
    }

    [Theory]
    [InlineData("LifeguardBow", 20, 2720)]
    [InlineData("MSBowRare", 25, 5035)]
    [InlineData("LifeguardBow", 19, 0)] // too early
    public void Levels_refund_most_of_their_price(string id, int level, int refund)
    {
        inventory.AddItem(id, 1, Gift);
        while (inventory.GetItemLevel(id) < level) inventory.TryUpgrade(id, force: true);
        Assert.Equal(refund > 0, game.Get<ItemLevelRefundService>().TryRefund(id));
        Assert.Equal((refund, refund > 0 ? 1 : level), (inventory.MoneyWallet.Balance, inventory.GetItemLevel(id)));
    }

    [Fact]
    public void Stars_cost_cards_and_gems_and_gems_are_refunded_when_no_longer_required()
    {
        var shop = game.Get<RankUpService>();
        var bow = inventory.GetItem("LifeguardBow")!;
        var stats = game.Get<StatService>();
        Assert.Equal(435, stats.GetStarCardCostToMax(bow));
        inventory.AddItem(bow.Id, 9, Gift);
        Assert.Equal(RankUpStatus.NotEnoughCards, shop.GetRankUpStatus(bow));
        inventory.AddItem(bow.Id, 1000, Gift);
        Assert.Equal((RankUpStatus.NotEnoughGems, false), (shop.GetRankUpStatus(bow), shop.TryRankUp(bow.Id)));
        inventory.GemsWallet.Set(200);
        while (shop.TryRankUp(bow.Id)) { }
        Assert.Equal((RankUpStatus.MaxStars, 5, 1009 - 435, 50), (shop.GetRankUpStatus(bow), bow.Stars, bow.Amount, inventory.GemsWallet.Balance));
        Assert.Equal((0, 0), (stats.GetStarCardCostToMax(bow), stats.GetNeededCardAmount(bow.Id)));
        game.Dispose();

        player.Serve("ItemsRemoteConfig", "{ IsGemCostEnabled: false }");
        using var next = player.Start();
        var states = next.Get<GameStateManager>();
        for (var visit = 1; visit <= 2; visit++)
        {
            next.Loop.Enter(() =>
            {
                states.SetState(GameState.MainMenu);
                states.TriggerMainMenuEntered();
            });
            next.Step(60);
            Assert.Equal((200, visit == 1), (next.Get<InventoryManager>().GemsWallet.Balance, next.Shows("Your gems are back")));
            if (visit == 1) next.Click("OK");
            next.Step(60);
        }
    }

    [Fact]
    public void Items_are_sorted_by_rarity()
    {
        foreach (var id in new[] { "ValkyrieUniform", "ValkyrieBow", "OTAxeRare" }) inventory.AddItem(id, 1, Gift);
        Assert.Equal(
            ["ValkyrieBow", "ValkyrieUniform", "OTAxeRare", "LifeguardBow", "LifeguardUniform", "LifeguardHair"],
            inventory.GetItemsSorted().Select(static item => item.Id));
    }

    [Fact]
    public void Combat_power_counts_the_weapon_of_the_next_match()
    {
        // without a spear of the player's own, the plainest one counts
        var power = game.Get<ItemsCombatHelper>();
        Assert.Equal((180, 180), (power.CalculatePlayerCombatPower(EquipmentSlotType.Bow), power.CalculatePlayerCombatPower(EquipmentSlotType.Spear)));
        inventory.IncrementStars("LifeguardBow"); // damage 54 and health 24 times 1.14, each rounded down
        Assert.Equal(188, power.CalculatePlayerCombatPower(EquipmentSlotType.Bow));
        Assert.Equal(90, power.GetCombatPower(new EquipmentData("LifeguardBow", 1, Stars: 3), isPlayer: false));

        game.Get<EquipmentProvider>().ForcedSetId = ItemsSet.Valkyrie;
        game.Get<EquipmentProvider>().ForcedWeaponId = "SkullBow";
        var forced = power.GetPlayerBattleItems(EquipmentSlotType.Bow);
        Assert.Equal(("SkullBow", "ValkyrieUniform"), (forced.Weapon?.ItemId, forced.Uniform?.ItemId));
    }
}
