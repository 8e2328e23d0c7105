using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Match.Ladder;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class EquipmentTests
{
    /// <param name="expected">The equipment of the player and of the opponent: weapon, uniform, glasses; a dash for their own choice.</param>
    [Theory]
    [InlineData("SkullBow", ItemsSet.None, null, "SkullBow - -")]
    [InlineData("SkullBow", ItemsSet.Valkyrie, null, "SkullBow ValkyrieUniform ValkyrieCrown")]
    [InlineData("", ItemsSet.Valkyrie, "RedPerformanceGlassesRare", "ValkyrieBow ValkyrieUniform ValkyrieCrown/RedPerformanceGlassesRare")]
    [InlineData("", (ItemsSet)(-1), null, "- - -")]
    public void Forced_equipment_applies_to_both_fighters(string weapon, ItemsSet set, string? enemyGlasses, string expected)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.Loop.Enter(() =>
        {
            var (equipment, ladder) = (game.Get<EquipmentProvider>(), game.Get<TournamentsManager>());
            var usual = Player();
            (equipment.ForcedWeaponId, equipment.ForcedSetId, equipment.ForcedGlassesId) = (weapon, set, enemyGlasses);
            var forced = expected.Split(' ');
            var player = Player();
            game.Get<MatchWeapons>().DebugForceWeapon = EquipmentSlotType.Bow;
            var match = ladder.ComputeTemporaryLevelInfo();
            EquipmentData?[] enemy = [match.EnemyWeaponData, match.EnemyUniformData, match.EnemyGlassesData];
            for (var slot = 0; slot < forced.Length; slot++)
            {
                var ids = forced[slot].Split('/'); // the player's, the opponent's
                Assert.Equal(ids[0] == "-" ? usual[slot] : ids[0], player[slot]);
                if (ids[^1] != "-") Assert.Equal(ids[^1], enemy[slot]?.ItemId);
            }

            string?[] Player() => [Worn(EquipmentSlotType.Bow), Worn(EquipmentSlotType.Uniform), Worn(EquipmentSlotType.Glasses)];
            string? Worn(EquipmentSlotType slot) => equipment.GetPlayerEquipment(slot)?.ItemId;
        });
    }

    [Theory]
    [InlineData("", 0.4f)]
    [InlineData("ValkyrieCrown", 0.3f)]
    public void Glasses_reduce_scatter_even_if_put_on_after_the_weapon(string glasses, float scatter)
    {
        using Duel duel = new();
        duel.Game.Loop.Enter(() => duel.Player.GetAttribute<EquipmentsTag, HelmetAttribute>()!.SetValue(glasses));
        duel.Game.Step(5);
        var weapon = duel.PlayerController.Weapon!;
        var most = weapon.GetAttribute<StaticsTag, MaxHorizontalProjectileScatterRange>()!.Value;
        Assert.Equal(scatter, weapon.GetAttribute<StaticsTag, HorizontalProjectileScatterAttribute>()!.Value / most, 0.001f);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Accuracy_limits_the_scatter_of_opponents_outside_lessons(bool isLesson, float scatter)
    {
        using Duel duel = new();
        duel.Game.Loop.Enter(() =>
        {
            var handler = duel.Enemy.Components.Get<EnemyWeaponAttributeHandler>()!;
            (handler.Accuracy, handler.MaxHorizontalScatter) = (80, 5);
            if (isLesson) duel.Enemy.AddAttribute<EffectsTag, TutorialEffectAttribute>();
            duel.Enemy.GetAttribute<EquipmentsTag, WeaponUpgradeLevelAttribute>()!.SetValue(7);
            Assert.Equal(scatter, handler.WeaponInstance!.GetAttribute<StaticsTag, HorizontalProjectileScatterAttribute>()!.Value, 0.001f);
        });
    }
}
