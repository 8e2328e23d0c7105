using Farshot.Engine.Assets;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public sealed class EnemyDatabaseTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly EnemyDatabase enemies;

    public EnemyDatabaseTests()
    {
        game.Host.Install(GameScope.Install);
        enemies = game.Get<EnemyDatabase>();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_opponent_can_use_every_weapon_type()
    {
        Assert.InRange(enemies.Enemies.Count, 15, 20);
        Assert.All(enemies.Enemies.Values, enemy => Assert.All(
            [EquipmentSlotType.Bow, EquipmentSlotType.Axe, EquipmentSlotType.Spear, EquipmentSlotType.Glasses, EquipmentSlotType.Uniform],
            slot => Assert.NotNull(enemy.Draw(slot, game.Host.Random))));
        var table = JObject.Parse(File.ReadAllText(AssetFolder.PathOf("data/enemies.json")));
        var items = game.Get<ItemsManager>();
        Assert.All(table.SelectTokens("$..ItemId"), item => Assert.NotNull(items.GetItem((string?)item)));
        Assert.All(table.SelectTokens("$..Body"), body => Assert.Contains((string)body!, game.Get<Wardrobe>().Bodies));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("[]", "all", 20)] // too short to be valid
    [InlineData("[{\"a\":\"surfer\",\"b\":{\"b\":55}}, null, {\"a\":\"nobody\"}, {\"a\":\"beach_guard\"}]", "surfer beach_guard", 55)]
    [InlineData("[{\"a\":\"surfer\",\"b\":{\"d\":[{\"a\":\"SkullBow\",\"b\":[7]}, {\"a\":\"Stick\"}, null]}}]", "surfer", 24)]
    [InlineData("[{\"a\":\"surfer\",\"b\":{\"b\":\"many\"}}]", "all", 20)]
    [InlineData("{ not a list", "all", 20)]
    public void Served_opponent_list_replaces_the_built_in_one_and_invalid_entries_are_ignored(string served, string left, int firstHitChance)
    {
        var all = string.Join(" ", enemies.Enemies.Keys);
        game.Loop.Enter(() => enemies.ApplyDataFromJson(served));
        Assert.Equal(left == "all" ? all : left, string.Join(" ", enemies.Enemies.Keys));
        Assert.Equal(firstHitChance, enemies.Enemies.Values.First().HitChance);
        if (served.Contains("SkullBow")) Assert.Equal("SkullBow", Assert.Single(enemies.GetEnemyById("surfer")!.Variants[EquipmentSlotType.Bow]).ItemId);
    }

    [Fact]
    public void Opponents_can_be_drawn_from_a_stronger_set()
    {
        var sets = JObject.Parse(File.ReadAllText(AssetFolder.PathOf("data/enemy_sets.json")));
        Assert.All(sets.SelectTokens("$.*[*]"), id => Assert.NotNull(enemies.GetEnemyById((string?)id)));
        Assert.True(enemies.GetSet("heavy").Min(static enemy => enemy.HitChance) > enemies.GetSet("light").Min(static enemy => enemy.HitChance));
        Assert.Equal(enemies.GetSet("light"), enemies.GetSet("unknown"));
        game.Loop.Enter(() => enemies.ApplyDataFromJson("[{\"a\":\"surfer\",\"b\":{\"b\":55}}]"));
        Assert.Equal("Kai", Assert.Single(enemies.GetSet("heavy")).Name); // none of the set is left
    }

    [Fact]
    public void Exported_opponent_list_can_be_served_unchanged()
    {
        var written = enemies.ExportToJson();
        var who = enemies.Enemies["surfer"];
        game.Loop.Enter(() => enemies.ApplyDataFromJson(written));
        Assert.Equal(written, enemies.ExportToJson());
        Assert.Equal((who.Name, who.Body, who.HitChance),
            (enemies.Enemies["surfer"].Name, enemies.Enemies["surfer"].Body, enemies.Enemies["surfer"].HitChance));
        Assert.Contains("SkullBow", written);
    }
}
