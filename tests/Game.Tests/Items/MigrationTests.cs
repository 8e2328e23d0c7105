using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Migration;
using Farshot.Game.Match.Progress;
using MessagePack;
using Xunit;

namespace Farshot.Game.Tests.Items;

public sealed class MigrationTests : IDisposable
{
    private const string Key = "Inventory_new";

    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    private void PutInventory(string json) => player.PutSave(Key, MessagePackSerializer.ConvertFromJson(json, cancellationToken: default));

    private static string Describe(InventoryManager inventory) =>
        string.Join(" ", inventory.GetItems().Select(static item => $"{item.Id}:{item.Level}*{item.Stars}x{item.Amount}{(item.IsEquipped ? "!" : "")}"));

    [Fact]
    public void Equipment_of_the_first_catalogue_is_converted_once_and_its_levels_refunded()
    {
        // An axe of level 5 that no longer exists, and its replacement, of level 3.
        PutInventory("""[1,[["Money",100]],[["WHCAxeEpic",2,false,5,1,0],["Buzzblade",0,true,3,1,0]],[]]""");
        player.PutSave("GamesProgress", """{"GamesWon":1,"Version":1}"""u8.ToArray());
        string first;
        long money;
        using (var game = player.Start())
        {
            var inventory = game.Get<InventoryManager>();
            first = Describe(inventory);
            money = inventory.MoneyWallet.Balance;
            Assert.Equal(InventoryState.CurrentVersion, inventory.SaveVersion);
            Assert.True(game.Get<SchedulerSystem>().HasScheduled("EquipmentMigration"));
            // The replacement gets the old axe's level, and its own two upgrades are refunded; it was retired later itself.
            Assert.Contains(inventory.GetItems(),
                static item => item is { Id: "ChristmasAxe" or "Skull Axe", Level: 45, Stars: 1, Amount: 4 + 5 + 3 + 5, IsEquipped: true });
            Assert.Equal(100 + 1500 + 3450, money);
        }
        using (var game = player.Start())
        {
            var inventory = game.Get<InventoryManager>();
            Assert.Equal((first, money), (Describe(inventory), inventory.MoneyWallet.Balance));
            Assert.False(game.Get<SchedulerSystem>().HasScheduled("EquipmentMigration"));
        }
    }

    [Fact]
    public void Failed_migration_step_is_skipped_without_losses()
    {
        PutInventory("""[2,[["Money",100]],[["SkullBow",3,true,7,2,1]],[]]""");
        player.PutSave("GamesProgress", "{ no progress"u8.ToArray());
        using var game = player.Start();
        Assert.Contains("SkullBow:7*1x3!", Describe(game.Get<InventoryManager>()));
        Assert.Contains(game.Errors, static error => error.Contains("Migration failed for version 2"));
    }

    [Fact]
    public void Inventory_with_a_negative_version_only_looks_for_migrations_that_exist()
    {
        PutInventory("""[-9,[["Money",100]],[["SkullBow",3,true,7,2,1]],[]]"""); // billions of versions would take minutes
        using var game = player.Start();
        Assert.Single(game.Errors, static error => error.Contains("Missing migration"));
    }

    [Fact]
    public void Failed_correction_of_wins_changes_nothing_and_is_tried_again()
    {
        PutInventory("""[5,[],[["LifeguardBow",0,true,900,2,0]],[]]"""); // its power exceeds every number
        var progress = """{"GamesPlayed":100,"GamesWon":100}"""u8.ToArray();
        player.PutSave("GamesProgress", progress);
        player.PutSave("Cases", "95"u8);
        for (var start = 1; start <= 2; start++)
        {
            using var game = player.Start();
            Assert.Equal(100, game.Get<GameplayManager>().GlobalGamesWon);
            Assert.StartsWith("[PowerToLevelMigration] Failed: ", Assert.Single(game.Errors));
        }
        Assert.Equal(progress, player.Save("GamesProgress"));
        Assert.Equal("95"u8, player.Save("Cases"));
    }

    [Theory]
    [InlineData(36, 95, 35, 35)] // far above the owned items: down to the lowest level that players are taken back to
    [InlineData(100, 95, 35, 30)]
    [InlineData(100, 30, 35, 30)]
    [InlineData(35, 30, 35, 30)]
    [InlineData(100, 95, 100, 95, false)] // equipment that is only generated for the start does not count
    public void Wins_are_reduced_to_the_level_of_the_saved_equipment(
        int wins, int lastChest, int expected, int expectedChest, bool hasInventory = true)
    {
        if (hasInventory) PutInventory("""[5,[],[["LifeguardBow",0,true,1,2,0],["LifeguardHair",0,true,1,4,0],["LifeguardUniform",0,true,1,5,0]],[]]""");
        player.PutSave("GamesProgress", System.Text.Encoding.UTF8.GetBytes($$"""{"GamesPlayed":{{wins}},"GamesWon":{{wins}}}"""));
        player.PutSave("Cases", System.Text.Encoding.UTF8.GetBytes($"{lastChest}"));
        using (var game = player.Start())
        {
            Assert.Equal(expected, game.Get<GameplayManager>().GlobalGamesWon);
            Assert.Equal(wins != expected, game.Get<SchedulerSystem>().HasScheduled("LevelMigration"));
        }
        Assert.Equal($"{expectedChest}", System.Text.Encoding.UTF8.GetString(player.Save("Cases")));
        using (var game = player.Start()) Assert.False(game.Get<SchedulerSystem>().HasScheduled("LevelMigration"));
    }

    [Theory]
    [InlineData(1, 200)]
    [InlineData(5, 262)]
    [InlineData(10, 359)]
    [InlineData(50, 2169)]
    [InlineData(152, 16646)]
    public void Old_combat_power_formulas_are_unchanged(int level, int power) => Assert.Equal(power, OldPower.GetTargetPowerForLevel(level));
}
