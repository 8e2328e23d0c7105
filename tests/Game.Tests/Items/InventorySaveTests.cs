using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using MessagePack;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class InventorySaveTests : IDisposable
{
    private const string Key = "Inventory_new";

    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    private HeadlessGame Start(out InventoryManager inventory, params string[] without)
    {
        var game = player.Start(without);
        inventory = game.Get<InventoryManager>();
        return game;
    }

    private static string Worn(InventoryManager inventory) =>
        string.Join(" ", inventory.GetItems().Where(static item => item.IsEquipped).Select(static item => item.Id));

    [Fact]
    public void Upgrade_survives_a_process_killed_a_second_later()
    {
        var killed = Start(out var inventory);
        killed.Loop.Enter(() =>
        {
            inventory.AddItem("Money", 150, TransactionPayload.Default);
            inventory.AddItem("LeaguePoints", int.MaxValue, TransactionPayload.Default);
            inventory.AddItem("LeaguePoints", int.MaxValue, TransactionPayload.Default);
            inventory.AddItem("No Ads", 1, TransactionPayload.Default);
            Assert.True(inventory.TryUpgrade("LifeguardBow", force: false));
        });
        killed.Step(60);
        killed.Loop.Enter(() => Assert.True(inventory.TryUpgrade("LifeguardBow", force: true))); // no price is saved with it
        killed.Step(60);
        using (Start(out var next))
        {
            Assert.Equal((50, 3, 4294967294), (next.MoneyWallet.Balance, next.GetItemLevel("LifeguardBow"), next.LeaguesPointsWallet.Balance));
            Assert.True(next.HasItem("No Ads"));
        }
        Assert.Empty(killed.Errors);
    }

    [Theory]
    [InlineData("garbage, not a record")]
    [InlineData("\u0093\u0005\u0091")] // truncated
    [InlineData("\u00c0")] // nil
    public void Unreadable_inventory_is_backed_up_and_replaced_by_a_new_one(string content)
    {
        var bytes = System.Text.Encoding.Latin1.GetBytes(content);
        for (var time = 1; time <= 2; time++) // the second error must not overwrite the data kept from the first
        {
            player.PutSave(Key, bytes);
            using (Start(out var inventory)) Assert.Equal("LifeguardBow LifeguardHair LifeguardUniform", Worn(inventory));
        }
        Assert.Equal(bytes, player.Save($"{Key}_bckp"));
        Assert.Equal(bytes, player.Save($"{Key}_bckp2"));
    }

    [Theory]
    [InlineData("[5]", "LifeguardBow LifeguardHair LifeguardUniform")]
    [InlineData("[5,null,null,null,null]", "LifeguardBow LifeguardHair LifeguardUniform")]
    [InlineData("""[5,[["Money",-12],null],[["SkullBow",3,true],null,["LifeguardUniform",0,true,2000000000,4,0,"more"]],["No Ads"]]""",
        "SkullBow LifeguardUniform LifeguardHair")]
    [InlineData("""[5,[],[["LifeguardBow",0,true],["SkullBow",0,true]]]""", "LifeguardBow LifeguardHair LifeguardUniform")]
    public void Holes_in_a_record_are_filled(string json, string worn)
    {
        player.PutSave(Key, MessagePackSerializer.ConvertFromJson(json, cancellationToken: default));
        using var game = Start(out var inventory);
        Assert.Equal(worn, Worn(inventory));
        Assert.Equal((0, 1), (inventory.MoneyWallet.Balance, inventory.GetItemLevel("SkullBow")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Equipment_unknown_to_this_version_returns_with_a_later_one()
    {
        using (Start(out var inventory))
        {
            inventory.AddItem("SkullBow", 4, TransactionPayload.Default);
            inventory.TryUpgrade("SkullBow", force: true);
            inventory.UnEquipItem("LifeguardBow");
            inventory.EquipItem("SkullBow");
        }
        using (Start(out var inventory, without: "SkullBow"))
        {
            Assert.False(inventory.HasItem("SkullBow"));
            Assert.Equal("LifeguardBow", inventory.GetEquippedItemIdByType(EquipmentSlotType.Bow));
        }
        using (Start(out var inventory)) Assert.Equal((2, 4), (inventory.GetItemLevel("SkullBow"), inventory.GetItemAmount("SkullBow")));
    }

    [Fact]
    public void Inventory_of_the_first_versions_is_imported()
    {
        player.PutSave("Inventory", """
            {
              "$type": "System.Collections.Generic.Dictionary`2[[System.String],[Old.Item]]",
              "Money": { "$type": "Old.Item, Old", "Dynamics": [{ "$type": "Old.AmountAttribute, Old", "_value": 340, "_minValue": 0 }] },
              "No Ads": { "$type": "Old.Item, Old" },
              "SkullBow": { "$type": "Old.Item, Old", "Dynamics": [{ "$type": "Old.AmountAttribute, Old", "_value": 6 }], "Effects": [{ "$type": "Old.EquippedAttribute, Old" }] },
              "LifeguardAxe": { "$type": "Old.Item, Old" },
              "Forgotten Sling": { "$type": "Old.Item, Old" }
            }
            """u8);
        player.PutSave("Upgrades", """{ "$type": "Old.Levels", "SkullBow": 7 }"""u8);
        using var game = Start(out var inventory);
        Assert.Equal((340, 7, 6, 1), (inventory.MoneyWallet.Balance, inventory.GetItemLevel("SkullBow"), inventory.GetItemAmount("SkullBow"),
            inventory.GetItemLevel("LifeguardAxe")));
        Assert.True(inventory.HasItem("No Ads"));
        Assert.Equal("SkullBow", inventory.GetEquippedItemIdByType(EquipmentSlotType.Bow));
        Assert.Equal("Failed to convert item: Forgotten Sling", Assert.Single(game.Errors));
    }

    [Fact]
    public void Starter_item_moved_to_another_slot_is_owned_once_and_its_old_slot_is_filled()
    {
        player.Serve("NewItemsConfig", """{ "JsonText": "[{'a':'LifeguardBow','d':1}]" }""");
        for (var start = 1; start <= 2; start++)
        {
            using var game = Start(out var inventory);
            Assert.Single(inventory.GetItems(), static item => item.Id == "LifeguardBow");
            Assert.Equal(RarityType.Uncommon, inventory.GetEquippedItemByType(EquipmentSlotType.Bow)?.Item.Rarity);
            Assert.Empty(game.Errors);
            game.Quit();
        }
    }
}
