using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;

namespace Farshot.Game.Match.Flow;

/// <summary>Dresses and arms fighters for a match.</summary>
public static class FighterEquipment
{
    extension(Character fighter)
    {
        public void SetEquipment(EquipmentData? weapon, EquipmentData? uniform, EquipmentData? glasses)
        {
            fighter.Put<WeaponAttribute, WeaponUpgradeLevelAttribute, WeaponStarsAttribute>(weapon);
            fighter.Put<ArmorAttribute, ArmorUpgradeLevelAttribute, ArmorStarsAttribute>(uniform);
            fighter.Put<HelmetAttribute, HelmetUpgradeLevelAttribute, HelmetStarsAttribute>(glasses);
        }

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
