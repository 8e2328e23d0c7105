using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.UI.Menu.Lobby.Scenery;

/// <summary>Builds the player's fighter as he stands in the lobby, in what he wears.</summary>
public sealed class LobbyFighter(AssetCache assets, InventoryManager inventory, Wardrobe wardrobe, WeaponTemplates weapons)
{
    private static readonly EquipmentSlotType[] WeaponSlots = [EquipmentSlotType.Bow, EquipmentSlotType.Axe, EquipmentSlotType.Spear];

    public async Task<SceneObject> Build()
    {
        var model = (await assets.Load<Model>("models/clips.glb")).Value; // stays loaded: every fighter moves by it
        FigureRenderer renderer = new() { HasOutline = true };
        SceneObject fighter = new("Fighter")
        {
            Transform = { Rotation = Turn.ByAngles(0, -18) },
            Components =
            {
                new Figure { Skeleton = model.Skeleton },
                renderer,
                new Animator { Machine = new(new StateLayer("Body") { States = [new("Idle", model.Clips["lobby_idle"])] }) },
                new CharacterRenderingComponents { Renderer = renderer, IsNear = true },
                new Clothes(),
            },
        };
        var weapon = WeaponSlots.Select(inventory.GetEquippedItemIdByType).FirstOrDefault(wardrobe.Looks.ContainsKey);
        if (weapon is null) return fighter;
        var held = (await weapons.BuildWeapon(weapon)).Object;
        held.Components.Add(new Socket { Joint = wardrobe.Looks[weapon].Slot is EquipmentSlotType.Bow ? "prop.L" : "prop.R" });
        fighter.Children.Add(held);
        return fighter;
    }

    /// <summary>Follows what the player puts on in the armory.</summary>
    private sealed class Clothes : Component
    {
        [Inject] private readonly InventoryManager inventory = null!;

        protected override void OnEnable()
        {
            inventory.OnItemEquipped += Wear;
            Wear("");
        }

        protected override void OnDisable() => inventory.OnItemEquipped -= Wear;

        private void Wear(string _)
        {
            var renderer = Object.Require<CharacterRenderingComponents>();
            foreach (var slot in new[] { EquipmentSlotType.Uniform, EquipmentSlotType.Glasses }) renderer.Wear(slot, inventory.GetEquippedItemIdByType(slot));
        }
    }
}
