using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Tests.Items;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class OpponentPowerTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(0, 200, 20)]
    [InlineData(1, 200, 20)]
    [InlineData(2, 212, 20)]
    [InlineData(3, 225, 20)]
    [InlineData(4, 239, 20)]
    [InlineData(5, 254, 22)]
    [InlineData(15, 464, 27)]
    [InlineData(30, 1026, 42)]
    [InlineData(100, 9201, 46)]
    [InlineData(300, 51901, 35)]
    [InlineData(int.MaxValue, int.MaxValue, 35)]
    public void Opponent_power_grows_with_the_level(int level, int power, int hitChance)
    {
        using var game = player.Start();
        var table = game.Get<RemoteConfigsManager>().Get<LevelProgressionPowerConfig>().PowerTable;
        Assert.Equal((power, hitChance), (table.GetTargetPower(level), table.GetKeyEntry(level).HitChance));
    }

    [Theory]
    [InlineData("""[{"a":10,"b":500}]""", 500)]
    [InlineData("""[{"a":10,"b":0},{"a":20,"b":900}]""", 200)]
    [InlineData("[]", 200)]
    public void Served_power_table_without_a_first_entry_is_ignored(string rows, int power)
    {
        player.Serve("LevelProgressionPowerConfig", "{Version:'1.0.0.0',JsonText:{a:{c:" + rows + "}}}");
        using var game = player.Start();
        game.Loop.Enter(() =>
        {
            var config = game.Get<RemoteConfigsManager>().Get<LevelProgressionPowerConfig>();
            Assert.Equal(power, config.PowerTable.GetTargetPower(1));
            Assert.NotEmpty(config.Equipment.UpgradeSteps);
        });
    }

    [Fact]
    public void Served_rarities_count_without_upgrade_steps()
    {
        player.Serve("LevelProgressionPowerConfig", "{Version:'1.0.0.0',JsonText:{d:{a:[{a:3,b:1,e:9999}]}}}");
        using var game = player.Start();
        var equipment = game.Get<RemoteConfigsManager>().Get<LevelProgressionPowerConfig>().Equipment;
        Assert.Equal(RarityType.Epic, Assert.Single(equipment.WeaponOptions).Rarity);
        Assert.NotEmpty(equipment.UpgradeSteps);
    }

    [Fact]
    public void Generated_equipment_has_the_requested_power()
    {
        using HeadlessGame game = new(); // with the shipped settings, which contain the strength of its items
        game.Host.Install(GameScope.Install);
        var (generator, combat) = (game.Get<EnemyPowerGenerator>(), game.Get<ItemsCombatHelper>());
        var table = game.Get<RemoteConfigsManager>().Get<LevelProgressionPowerConfig>().PowerTable;
        List<string> faults = [];
        game.Loop.Enter(() =>
        {
            for (var opponent = 0; opponent < 1000; opponent++)
            {
                var level = opponent / 4 + 7; // the first opponents have the plainest items, which may be stronger
                var target = table.GetTargetPower(level);
                var set = generator.GenerateEquipment(target, (EquipmentSlotType)(opponent % 3 + 1), level);
                var power = combat.CalculateCombatPower(set, isPlayer: false);
                if (power < target * 0.85 || power > target * 1.02) faults.Add($"{set} has {power} instead of {target}");
            }
        });
        Assert.Empty(faults);
        Assert.Empty(game.Errors);
    }
}
