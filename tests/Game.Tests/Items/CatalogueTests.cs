using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Remote;
using Newtonsoft.Json;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class CatalogueTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>Factors relative to the first level of an uncommon item, on levels 1, 50 and 100.</summary>
    private static readonly Dictionary<RarityType, double[]> Growth = new()
    {
        [RarityType.Uncommon] = [1, 20.770284, 111.553447],
        [RarityType.Rare] = [2.334590, 30.892908, 142.797844],
        [RarityType.Epic] = [4.656870, 44.212111, 182.793313],
    };

    [Fact]
    public void Every_item_has_a_look_a_picture_a_name_and_strength_by_the_curves()
    {
        using var game = player.Start();
        var items = game.Get<ItemsManager>();
        var stats = game.Get<StatService>();
        var texts = game.Get<Localization>();
        var looks = game.Get<Wardrobe>().Looks;
        List<string> faults = [];
        foreach (var item in items.GetItems())
        {
            if (!texts.KeyExist(item.LocalizedName)) faults.Add($"{item} has no name");
            if (item.CardUpgradableInfo is not { } info) continue;
            if (looks.GetValueOrDefault(item.Id)?.Slot != item.SlotType) faults.Add($"{item} looks like something else");
            if (!File.Exists(AssetFolder.PathOf(ItemPicture.PathOf(item.Id)))) faults.Add($"{item} has no picture");
            foreach (var (level, growth) in new[] { 1, 50, 100 }.Zip(Growth[item.Rarity]))
            {
                var damage = Math.Round(info.Characteristics["Damage Base"] * growth, MidpointRounding.AwayFromZero);
                var health = Math.Round(info.Characteristics["Health Base"] * growth, MidpointRounding.AwayFromZero);
                var expected = (damage, health, Math.Round(damage + health / 4, MidpointRounding.AwayFromZero));
                var found = (Stat(item, "Damage Base", level), Stat(item, "Health Base", level), Stat(item, "Combat Power", level));
                if (found != expected) faults.Add($"{item} on level {level}: {found} instead of {expected}");
            }
        }
        Assert.Empty(faults);
        var count = items.GetItemsIEnumerable().Count();
        Assert.True(count == 80, $"{count} items instead of 80. For a new one, change this number, and list the item in ActiveItemRemoteConfig so that players can get it.");

        double Stat(Item item, string name, int level) => stats.GetValueAtStarLevel(item, name, level, stars: 0);
    }

    [Fact]
    public void Active_items_match_their_slot_and_rarity()
    {
        using var game = player.Start();
        var items = game.Get<ItemsManager>();
        var active = game.Get<RemoteConfigsManager>().Get<ActiveItemRemoteConfig>();
        var places =
            from rarity in new[] { RarityType.Uncommon, RarityType.Rare, RarityType.Epic }
            from slot in new[] { EquipmentSlotType.Axe, EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Uniform, EquipmentSlotType.Glasses }
            from number in active.Pool(rarity, slot)
            let item = items.GetItem(items.GetItemId(number))
            select (Is: (item?.Rarity, item?.SlotType), Should: ((RarityType?)rarity, (EquipmentSlotType?)slot));
        Assert.True(places.Count() == 50, $"{places.Count()} active items instead of 50. For a new one, change this number.");
        Assert.All(places, static place => Assert.Equal(place.Should, place.Is));
    }

    [Theory]
    [InlineData("Damage", 10, 2, RarityType.Uncommon, 11)]
    [InlineData("Damage", 10, 10, RarityType.Uncommon, 22)]
    [InlineData("Damage", 10, 50, RarityType.Uncommon, 208)]
    [InlineData("Damage", 10, 100, RarityType.Uncommon, 1116)]
    [InlineData("Damage", 10, 1, RarityType.Rare, 23)]
    [InlineData("Damage", 10, 1, RarityType.Epic, 47)]
    [InlineData("Health", 100, 10, RarityType.Rare, 437)]
    [InlineData("Accuracy", 90, 50, RarityType.Uncommon, 100)]
    [InlineData("Skill Chance", 50, 100, RarityType.Uncommon, 60)]
    public void Item_stat_grows_with_level_and_rarity(string name, int first, int level, RarityType rarity, int value)
    {
        using var game = player.Start();
        Assert.Equal(value, game.Get<ItemProgression>().Grow(name, first, level, rarity));
    }

    [Theory]
    [InlineData(RarityType.Uncommon, 1, 100, 60)]
    [InlineData(RarityType.Uncommon, 2, 110, 65)] // 107.5, and halves are rounded up
    [InlineData(RarityType.Uncommon, 3, 115, 70)]
    [InlineData(RarityType.Uncommon, 20, 275, 255)]
    [InlineData(RarityType.Uncommon, 100, 1865, 1190)]
    [InlineData(RarityType.Rare, 1, 150, 80)]
    [InlineData(RarityType.Epic, 2, 230, 115)]
    public void Each_level_has_its_price(RarityType rarity, int level, int builtIn, int delivered)
    {
        using var game = player.Start();
        using var real = StartDelivered();
        Assert.Equal((builtIn, delivered), (game.Get<ItemProgression>().LevelPrice(level, rarity), real.Get<ItemProgression>().LevelPrice(level, rarity)));
    }

    [Fact]
    public void Stars_of_rare_items_cost_fewer_cards_in_the_delivered_game()
    {
        using var game = player.Start();
        using var real = StartDelivered();
        Assert.Equal([435, 435, 435], CountCards(game));
        Assert.Equal([435, 155, 27], CountCards(real));

        static IEnumerable<int> CountCards(HeadlessGame game) => new[] { RarityType.Uncommon, RarityType.Rare, RarityType.Epic }
            .Select(rarity => Enumerable.Range(0, 5).Sum(stars => game.Get<ItemProgression>().CardPrice(stars, rarity)));
    }

    /// <summary>With the settings that players have, not the built-in ones.</summary>
    private static HeadlessGame StartDelivered()
    {
        HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        return game;
    }

    [Fact]
    public void Served_settings_change_items_and_invalid_rows_are_ignored()
    {
        player.Serve("NewItemsConfig", """
            { "JsonText": "[{'a':'SkullAxe','b':2,'d':2,'c':'1','f':260,'g':{'p':60,'q':48,'Damage Base':50}},{'a':'skull axe','b':1},{'a':'Money','b':3},{'a':'Buzzblade','b':9,'c':'77','d':0,'g':{}},{'a':'SkullBow','b':3,'c':'flood'},{'a':'LifeguardUniform','d':1},{'a':null,'g':null},null,'']" }
            """);
        using var game = player.Start();
        var items = game.Get<ItemsManager>();
        var axe = items.GetItem("Skull Axe")!;
        Assert.Equal((RarityType.Rare, EquipmentSlotType.Bow, 50), (axe.Rarity, axe.SlotType, axe.CardUpgradableInfo!.Characteristics["Damage Base"]));
        var blade = items.GetItem("Buzzblade")!;
        Assert.Equal((RarityType.Epic, EquipmentSlotType.Axe, 54), (blade.Rarity, blade.SlotType, blade.CardUpgradableInfo!.Characteristics["Damage Base"]));
        Assert.Equal(EquipmentSlotType.Uniform, items.GetItem("LifeguardUniform")!.SlotType); // clothes are no axe
        Assert.Contains("Info: Successfully updated 4/8 items", game.Lines);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("ItemsRemoteConfig", """
        { "SoftCurrencyCostLevelScaleData": [null, { "EndLevel": 100, "Multiplier": 1.075 }],
          "CostsForRankUp": { "CostByRarity": { "Uncommon": null, "Rare": [10, 25, 50, 100, 250], "Epic": [10, 25, 50, 100, 250] } } }
        """)]
    [InlineData("ItemsRemoteConfig", """
        { "SoftCurrencyCostLevelScaleData": ["", { "EndLevel": 2, "Multiplier": 0 }, { "EndLevel": 100, "Multiplier": 1.075 }],
          "CostsForRankUp": { "CostByRarity": { "Uncommon": "", "Rare": [10, 25, 50, 100, 250], "Epic": [10, 25, 50, 100, 250] } } }
        """)]
    [InlineData("ItemsRemoteConfig", """{ "SoftCurrencyCostLevelScaleData": "", "CostsForRankUp": "" }""")]
    [InlineData("GlobalItemConfig", """{ "Version": "9.0.0.0", "JsonText": { "C": false } }""")]
    [InlineData("GlobalItemConfig", """{ "Version": "9.0.0.0", "JsonText": { "B": null, "D": null } }""")]
    public void Served_settings_with_holes_take_no_stars_away(string name, string json)
    {
        player.Serve(name, json);
        using var game = player.Start();
        var progression = game.Get<ItemProgression>();
        Assert.Equal((5, 110, 1.14f), (progression.MaxStars, progression.LevelPrice(2, RarityType.Uncommon), progression.StarMultiplier(1)));
    }

    [Fact]
    public void Mistyped_number_in_a_served_list_is_logged_and_the_game_starts()
    {
        player.Serve("ItemsRemoteConfig", """{ "SoftCurrencyCostLevelScaleData": [{ "EndLevel": "many" }], "MaxStars": 3 }""");
        player.Serve("NewItemsConfig", """{ "JsonText": "[{'a': " }""");
        using var game = player.Start();
        Assert.Equal(3, game.Get<ItemProgression>().MaxStars);
        foreach (var complaint in new[] { "SoftCurrencyCostLevelScaleData cannot be read", "Failed to apply equipment data: " })
            Assert.Single(game.Errors, error => error.Contains(complaint));
    }

    [Fact]
    public void Exported_equipment_can_be_served()
    {
        var (table, changed) = (ItemsTable.Load(), ItemsTable.Load());
        foreach (var row in changed.Equipment.Values)
        {
            row.Rarity = RarityType.Unknown;
            row.Class = default;
            row.Stars = 9;
            row.Skill = default;
            row.Stats = [];
        }
        changed.ApplyDataFromJson(table.ExportToJson());
        Assert.Equal(JsonConvert.SerializeObject(table), JsonConvert.SerializeObject(changed));
    }

    [Fact]
    public void Item_can_switch_to_its_alternative_row()
    {
        var table = ItemsTable.Read("{ equipment: { Cape: { slot: 'Uniform', rarity: 'Rare', alternative: { slot: 'Uniform', rarity: 'Epic' } } } }");
        table.UseAlternatives();
        Assert.Equal(RarityType.Epic, table.Equipment["Cape"].Rarity);
    }

    [Fact]
    public void Item_assets_that_fail_to_load_block_nothing_and_are_retried()
    {
        BrokenArt art = new();
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install, services => services.Add(art));
        var items = game.Get<ItemsManager>();
        game.Play(game.Get<InventoryManager>().CacheEquippedItemAssets);
        Assert.True(items.WaitUntilEquippedItemsCached.IsCompletedSuccessfully);
        Assert.Equal(3, game.Errors.Count);
        art.IsBroken = false;
        for (var time = 1; time <= 2; time++) game.Play(() => items.CacheItem("LifeguardBow"));
        Assert.Equal(4, art.Tries);
    }

    private sealed class BrokenArt : IItemArt
    {
        public bool IsBroken { get; set; } = true;
        public int Tries { get; private set; }

        public Task AddTo(Item item)
        {
            Tries++;
            return IsBroken ? Task.FromException(new InvalidDataException("torn")) : Task.CompletedTask;
        }
    }

    [Fact]
    public void Concurrent_requests_share_one_item_with_its_picture()
    {
        using var game = player.Start();
        var items = game.Get<ItemsManager>();
        game.Play(async () =>
        {
            var (first, second) = (items.GetItemWithAssetsAsync("SkullBow"), items.GetItemWithAssetsAsync("SkullBow"));
            Assert.Same(await first, await second);
            Assert.NotSame(items.GetItem("SkullBow"), await first);
            Assert.NotNull((await first)!.Picture);
            Assert.Null(await items.GetItemWithAssetsAsync("no such item"));
            await items.WaitUntilCached();
        });
        Assert.Empty(game.Errors);
    }
}
