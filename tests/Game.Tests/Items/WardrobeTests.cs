using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Xunit;

namespace Farshot.Game.Tests.Items;

public class WardrobeTests
{
    [Fact]
    public void Every_body_can_wear_every_item()
    {
        Wardrobe wardrobe = new();
        var missing =
            from body in wardrobe.Bodies
            from item in wardrobe.Looks.Keys
            from isNear in new[] { true, false }
            let outfit = wardrobe.Dress(body, [item], isNear)
            from model in outfit.Parts.Append(outfit.Weapon).Append(outfit.Flight)
            where model is not null && !File.Exists(AssetFolder.PathOf(model))
            select $"{item}: {model}";
        Assert.Empty(missing.Distinct());
    }

    [Fact]
    public void Items_look_different_from_each_other()
    {
        var twins = new Wardrobe().Looks.GroupBy(static look => (look.Value.Part, look.Value.Palette)).Where(static group => group.Count() > 1);
        Assert.Empty(twins.Select(static group => string.Join(" = ", group.Select(static look => look.Key))));
    }

    [Fact]
    public void Opponent_in_the_same_uniform_gets_other_colours()
    {
        Wardrobe wardrobe = new();
        foreach (var uniform in wardrobe.Looks.Where(static look => look.Value.Slot is EquipmentSlotType.Uniform).Select(static look => look.Key))
        {
            var (home, away) = (wardrobe.Dress("robin", [uniform]).Palette, wardrobe.Dress("robin", [uniform], itemsToRecolor: uniform).Palette);
            Assert.True(Enumerable.Range(0, Palette.SlotCount).Max(slot => Vector3.Distance(ColorOf(home, slot), ColorOf(away, slot))) > 0.3f, uniform);
        }

        static Vector3 ColorOf(Palette palette, int slot) => new(palette[slot].R, palette[slot].G, palette[slot].B);
    }

    [Fact]
    public void Hats_use_flattened_hair_and_bows_the_left_hand()
    {
        var outfit = new Wardrobe().Dress("robin", ["ChristmassCap", "WoodenBowUncommon", "no such item"]);
        Assert.Equal(["models/cast/head_bold_low.glb", "models/cast/hair_quiff_hat_low.glb", "models/cast/eyewear_winter_low.glb"], outfit.Parts);
        Assert.Equal(("models/weapons/bow_recurve_low.glb", "models/weapons/arrow.glb", "prop.L"), (outfit.Weapon, outfit.Flight, outfit.WeaponJoint));
    }

    [Fact]
    public void Hair_highlight_is_derived_from_the_hair_colour()
    {
        Wardrobe wardrobe = new("""{"bodies": {}}""",
            """{"slots": ["hair", "hair2"], "base": {"hair": "#7a3b1e", "hair2": "#9c5128"}, "raven": {"hair": "#000000"}}""");
        Assert.Equal(["#000000", "#1a1a1a"], new[] { 0, 1 }.Select(slot => $"{wardrobe.PaletteOf("base", "raven")[slot]}"));
        Assert.Equal("#ae7a4c", $"{HairRecolorUtility.DeriveHairStops(Color.Parse("#7a3b1e")).Highlight}");
    }

    [Fact]
    public void Invalid_wardrobe_row_is_named_in_the_error()
    {
        var error = Assert.Throws<InvalidDataException>(static () => new Wardrobe(
            """{"bodies": {}, "Stone Axe": {"slot": "Axe", "part": "axe", "palette": "granite"}}""",
            """{"slots": ["skin"], "pale": {"skin": "#ffffff", "scales": "#00ff00"}}"""));
        Assert.Contains("pale: there is no slot scales", error.Message);
        Assert.Contains("Stone Axe: there is no palette granite", error.Message);
    }
}
