using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;

namespace Farshot.Game.Match.Flow;

/// <summary>Prepares fighters for a match: position, health and equipment.</summary>
public static class FighterSetup
{
    private const double MostSecondsToWait = 10;

    /// <summary>Axes and spears are thrown from beside the body: the opponent stands this far aside to throw straight at the player.</summary>
    private static readonly Dictionary<EquipmentSlotType, Vector3> Offsets = new()
    {
        [EquipmentSlotType.Bow] = Vector3.Zero,
        [EquipmentSlotType.Axe] = new(0.2f, 0, 0),
        [EquipmentSlotType.Spear] = new(0.177f, 0, 0),
    };

    /// <summary>Waits until the fighters' clothes and weapons are loaded, and the health that they give. After a time limit the match starts anyway.</summary>
    public static Task WaitUntilReady(CancellationToken cancel, params Character[] fighters) =>
        Wait.AtMost(MostSecondsToWait, Wait.Until(() => Array.TrueForAll(fighters, static fighter => fighter.IsReady), cancel));

    extension(Character fighter)
    {
        private bool IsReady =>
            fighter.GetAttribute<DynamicsTag, WeaponObjectAttribute>()?.Value is { IsReady: true }
                && fighter.Components.RenderingComponents is not { IsDressed: false } && fighter.GetHealthData().Max > 0;

        public void StandAt(ArenaData.Stand stand)
        {
            fighter.Transform.WorldPosition = stand.At;
            fighter.Transform.WorldRotation = Turn.ByAngles(0, stand.Yaw);
        }

        /// <summary>Turns the fighter permanently towards an opponent.</summary>
        public void Face(Character opponent)
        {
            if (fighter.Components.Get<CharacterTransformResetor>() is not { } resetor) return;
            resetor.FaceTarget(opponent.Transform.WorldPosition, null);
            resetor.RefreshDefaultFromCurrent();
        }

        /// <summary>Sets the maximum health and fills it up.</summary>
        public void SetHealth(float health)
        {
            var attribute = fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!;
            attribute.SetMaxValue(health);
            attribute.SetValue(attribute.MaxValue);
        }

        public void ApplyPositionOffset(EquipmentSlotType weapon) =>
            fighter.Components.Get<CharacterTransformResetor>()?.ApplyPositionOffset(Offsets[weapon]);

        /// <summary>Applies the body and equipment of the match's opponent.</summary>
        /// <param name="worn">Other equipment to be seen with; the match's still determines the strength.</param>
        public void ApplyOpponent(TemporaryLevelInfo match, BattleItemsSet? worn = null)
        {
            if (match.Enemy is { Body.Length: > 0 } who) fighter.Components.RenderingComponents?.SetBody(who.Body);
            fighter.SetEquipment(worn?.Weapon ?? match.EnemyWeaponData, worn?.Uniform ?? match.EnemyUniformData, worn?.Glasses ?? match.EnemyGlassesData);
        }

        /// <summary>Gives the opponent the clothes that the trainer also wears in the menu's lessons.</summary>
        public void DressAsTrainer(EquipmentData? weapon) =>
            fighter.SetEquipment(weapon, new("RegularUniformUncommon"), new("RelaxCargoGlassesUncommon"));

        public void SetEquipment(EquipmentData? weapon, EquipmentData? uniform, EquipmentData? glasses)
        {
            fighter.Put<WeaponAttribute, WeaponUpgradeLevelAttribute, WeaponStarsAttribute>(weapon);
            fighter.Put<ArmorAttribute, ArmorUpgradeLevelAttribute, ArmorStarsAttribute>(uniform);
            fighter.Put<HelmetAttribute, HelmetUpgradeLevelAttribute, HelmetStarsAttribute>(glasses);
        }

        /// <summary>Applies the player's own equipment, with the equipped weapon of the match's kind.</summary>
        public void SetEquipment(EquipmentProvider equipment, EquipmentSlotType weapon) => fighter.SetEquipment(
            equipment.GetPlayerEquipment(weapon),
            equipment.GetPlayerEquipment(EquipmentSlotType.Uniform),
            equipment.GetPlayerEquipment(EquipmentSlotType.Glasses));

        private void Put<TItem, TLevel, TStars>(EquipmentData? data)
            where TItem : EquipmentAttribute
            where TLevel : LevelAttribute
            where TStars : StarsAttribute
        {
            fighter.GetAttribute<EquipmentsTag, TItem>()?.SetValue(data?.ItemId ?? "");
            fighter.GetAttribute<EquipmentsTag, TLevel>()?.SetValue(data?.UpgradeLevel ?? 1);
            fighter.GetAttribute<EquipmentsTag, TStars>()?.SetValue(data?.Stars ?? 0);
        }
    }
}
