using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Portraits;

/// <summary>Darkens the items of a worn costume that the player has not won yet.</summary>
public sealed class CostumeShadow : Component
{
    private static readonly Color Shadow = Color.Parse("#261845");

    /// <summary>Palette ranges of the headwear's, the uniforms' and the weapons' colours.</summary>
    private static readonly (IReadOnlyList<EquipmentSlotType> Slots, Range Colors)[] Families =
    [
        ([EquipmentSlotType.Glasses], 7..10),
        ([EquipmentSlotType.Uniform], 10..19),
        (EquipmentProvider.WeaponSlotTypes, 19..25),
    ];

    [Inject] private readonly Wardrobe wardrobe = null!;

    public required IReadOnlyCollection<string> Items { get; set; }

    protected override void OnCreate()
    {
        var clothes = Object.Require<CharacterRenderingComponents>();
        clothes.OnDressed += Darken;
        if (clothes.IsDressed) Darken();
    }

    private void Darken()
    {
        foreach (var part in Object.GetAllInTree<ModelRenderer>()) part.Palette = Darken(part.Palette);
    }

    private Palette Darken(Palette palette)
    {
        var colors = Enumerable.Range(0, Palette.SlotCount).Select(slot => palette[slot]).ToArray();
        foreach (var slot in Items.Select(item => wardrobe.Looks[item].Slot))
            foreach (var (slots, family) in Families)
                if (slots.Contains(slot)) colors.AsSpan(family).Fill(Shadow);
        return new(colors);
    }
}
