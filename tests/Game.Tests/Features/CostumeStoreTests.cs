using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Features.Store;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class CostumeStoreTests : IDisposable
{
    private readonly RefusableRewards grants = new();
    private readonly MenuGame menu;

    public CostumeStoreTests()
    {
        menu = new(wins: 30, services => services.Add(grants));
        grants.Real = menu.Get<RewardsManager>();
        menu.Do(() =>
        {
            var save = menu.Get<ActionTournamentEventSaveManager>().SaveData;
            (save.IsStarted, save.CurrentTournamentType) = (true, ActionTournamentType.DamageDealer);
            menu.Get<ActionTournamentScoringModel>().SetCurrentTournament(ActionTournamentType.DamageDealer);
            Store.Reset(); // the running tournament may have another costume
            Store.CalculateCostumeConfig(ActionTournamentType.DamageDealer, 0);
        });
    }

    public void Dispose() => menu.Dispose();

    private ActionTournamentStoreModel Store => menu.Get<ActionTournamentStoreModel>();
    private InventoryManager Inventory => menu.Get<InventoryManager>();

    [Fact]
    public void Points_become_shards_which_buy_a_wearable_costume()
    {
        menu.Do(() => menu.Get<ActionTournamentScoringModel>().AddPoints(437)); // seventeen shards, and half of another
        var view = Open();
        Assert.Equal("0", view.Shards.Text.Text); // they are added later
        menu.Game.Step(100);
        Assert.Equal(("17", "12/25"), (view.Shards.Text.Text, view.Exchange.Progress.Text));

        Tap(EquipmentSlotType.Uniform); // five at a time
        Assert.False(Inventory.HasItem("AcademyStarUniform"));
        Tap(EquipmentSlotType.Uniform);
        Assert.Equal((true, 11), (Inventory.HasItem("AcademyStarUniform"), Store.CurrentShardsAmount));
        Tap(EquipmentSlotType.Axe);
        Tap(EquipmentSlotType.Uniform); // another card of it
        Tap(EquipmentSlotType.Bow); // nothing is left
        Assert.Equal((1, true, 0), ((int)Inventory.GetItemAmount("AcademyStarUniform"), Inventory.HasItem("AcademyStarAxe"), Store.CurrentShardsAmount));

        menu.Game.Click(view.TableButton.Object);
        Assert.True(menu.Get<ActionTournamentStoreViewController>().ExitToLeaderboardPressed);
        menu.Do(() =>
        {
            foreach (var item in new[] { "AcademyStarUniform", "AcademyStarAxe" })
            {
                Inventory.UnEquipItem(Inventory.GetEquippedItemIdByType(Inventory.GetItem(item)!.SlotType));
                Inventory.EquipItem(item);
            }
        });
        var worn = menu.Get<ItemsCombatHelper>().GetPlayerBattleItems(EquipmentSlotType.Axe);
        Assert.Equal(("AcademyStarUniform", "AcademyStarAxe"), (worn.Uniform!.ItemId, worn.Weapon!.ItemId));
        Assert.Empty(menu.Game.Errors);

        void Tap(EquipmentSlotType slot)
        {
            menu.Game.Click(view.Cards.Single(card => card.Slot == slot).Button.Object);
            menu.Game.Step(60);
        }
    }

    [Fact]
    public void Shards_can_be_spent_during_their_animation()
    {
        menu.Do(() => menu.Get<ActionTournamentScoringModel>().AddPoints(862));
        var view = Open();
        menu.Game.Click(view.Cards[0].Button.Object);
        var left = Store.CurrentShardsAmount;
        Assert.Equal(("0", true), (view.Shards.Text.Text, left > 0));
        menu.Game.Step(240);
        Assert.Equal($"{left}", view.Shards.Text.Text);
        Assert.Equal(Vector3.One, view.Exchange.Shard.Transform.Scale); // it has leapt more than ten times a second
    }

    [Fact]
    public void Final_store_offer_opens_for_players_with_points_until_the_costume_is_complete()
    {
        var store = menu.Get<ActionTournamentStoreViewController>();
        menu.Do(Store.BeginFinalOffer);
        Assert.False(store.NeedToOpenEndShop);
        menu.Do(() => menu.Get<ActionTournamentScoringModel>().AddPoints(1));
        Assert.True(store.NeedToOpenEndShop);
        menu.Do(() => Store.Costume!.Look.ToList().ForEach(Complete));
        Assert.False(store.NeedToOpenEndShop);
    }

    [Fact]
    public void Costume_part_with_all_stars_is_not_for_sale()
    {
        menu.Do(() => Complete("AcademyStarAxe"));
        var view = Open();
        menu.Game.Step(5);
        Assert.Equal([EquipmentSlotType.Axe], view.Cards.Where(static card => card.Won.Active).Select(static card => card.Slot));
        Assert.Equal([EquipmentSlotType.Axe], view.Cards.Where(static card => !card.Button.Object.Active).Select(static card => card.Slot));
    }

    [Fact]
    public void Card_that_cannot_be_granted_costs_no_shards()
    {
        menu.Game.Loop.Enter(() =>
        {
            Store.GiveShards(10);
            Store.GiveShards(125);
            grants.IsRefusing = true;
            Assert.Equal(ShardsUse.Refused, Store.UseShards(EquipmentSlotType.Bow));
            Assert.Equal((5, 0), (Store.CurrentShardsAmount, Store.GetCardConfig(EquipmentSlotType.Bow).ShardsAllocated));
            grants.IsRefusing = false;
            Assert.Equal(ShardsUse.Unlocked, Store.UseShards(EquipmentSlotType.Bow));
            Assert.Equal(0, Store.CurrentShardsAmount);
        });
    }

    [Fact]
    public void Costume_part_that_became_cheaper_than_its_spent_shards_can_be_unlocked()
    {
        menu.Do(() =>
        {
            menu.Get<ActionTournamentStoreSaveManager>().SaveData.ItemsProgress.Add(new() { ItemName = "AcademyStarBow", ShardsAllocated = 100 });
            Store.GiveShards(25);
        });
        var card = Open().Cards.Single(static card => card.Slot is EquipmentSlotType.Bow);
        Assert.Equal(("5/5", "0"), (card.Progress.Text, card.Price.Text));
        menu.Do(() => Assert.Equal(ShardsUse.Unlocked, Store.UseShards(EquipmentSlotType.Bow)));
    }

    [Fact]
    public void Every_tournament_costume_can_be_won()
    {
        foreach (var costume in ActionTournamentCostumes.All)
        {
            menu.Game.Loop.Enter(() =>
            {
                menu.Get<ActionTournamentStoreSaveManager>().Reset();
                menu.Get<ActionTournamentStoreSaveManager>().SaveData.CurrentCostume = costume.Costume;
                Store.CalculateCostumeConfig(ActionTournamentType.DamageDealer, 0);
                Store.GiveShards(6000);
                foreach (var slot in ActionTournamentStoreModel.Slots)
                    while (!Store.GetCardConfig(slot).Unlocked) Assert.NotEqual(ShardsUse.Refused, Store.UseShards(slot));
            });
            Assert.All(costume.Look, item => Assert.True(Inventory.HasItem(item), item));
        }
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Tournament_without_a_priced_costume_has_no_store()
    {
        menu.Do(() =>
        {
            menu.Get<ActionTournamentStoreSaveManager>().Reset();
            menu.Get<RemoteConfigsManager>().ChangeVariant<ActionTournamentStoreConfigStorage, ActionTournamentStoreConfig>(
                static config => config with { Costumes = [] });
            Store.CalculateCostumeConfig(ActionTournamentType.BullseyeBlitz, 0);
        });
        Assert.Null(Store.Costume);
        Assert.False(menu.Get<ActionTournamentStoreViewController>().NeedToOpenEndShop);
    }

    [Fact]
    public void Costume_can_be_previewed_before_it_is_won()
    {
        var view = Open();
        menu.Game.Click(view.PreviewButton.Object);
        menu.StepUntil(() => menu.Get<UIService>().TryGetScreen<CostumePreview>() is { CloseButton: not null });
        var preview = menu.Get<UIService>().TryGetScreen<CostumePreview>()!;
        Assert.Null(preview.BuyButton);
        menu.Game.Step(5);
        menu.Game.Click(preview.CloseButton.Object);
        menu.Game.Step(5);
        Assert.Equal((true, false), (preview.IsDestroyed, view.IsDestroyed));
        Assert.Empty(menu.Game.Errors);
    }

    /// <summary>Gives an item with all stars.</summary>
    private void Complete(string item)
    {
        using var anything = menu.Get<IllegalItemSafeguard>().Suppress(); // costumes are available nowhere else
        Inventory.AddItem(item, 1, TransactionPayload.Default);
        while (!Inventory.IsItemOnMaxStars(item)) Inventory.IncrementStars(item);
    }

    private ActionTournamentStoreView Open()
    {
        menu.Do(() => menu.Get<ActionTournamentStoreViewController>().ShowView().Forget());
        menu.StepUntil(() => menu.Get<UIService>().TryGetScreen<ActionTournamentStoreView>() is { Object.Parent.Name: "FrontPopup" });
        return menu.Get<UIService>().TryGetScreen<ActionTournamentStoreView>()!;
    }
}
