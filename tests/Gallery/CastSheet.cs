using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Gallery;

/// <summary>Overview of the characters: all bodies in all uniforms, all weapons in a hand, all clips as a strip.</summary>
internal static class CastSheet
{
    private const float Distance = 1.3f, RowHeight = 2.3f;

    private static Wardrobe Wardrobe => Cast.Wardrobe;

    /// <summary>Each uniform from front and back, with glasses and a weapon in turn.</summary>
    public static SceneObject Uniforms()
    {
        var (bodies, glasses) = (Wardrobe.Bodies.ToArray(), Of(EquipmentSlotType.Glasses));
        return Rows(5, Of(EquipmentSlotType.Uniform).SelectMany((uniform, i) =>
        {
            var slot = (EquipmentSlotType)(i % 3 + 1);
            var outfit = Wardrobe.Dress(bodies[i % bodies.Length], [uniform, glasses[i], Of(slot)[i]], isDetailed: true);
            return new[] { Fighter(outfit, IdleWith(slot), 0, 10), Fighter(outfit, IdleWith(slot), 0, 190) };
        }));
    }

    public static SceneObject Weapons(EquipmentSlotType slot) => Rows(5, Of(slot).Select(weapon =>
        Fighter(Wardrobe.Dress("robin", ["RegularUniformUncommon", weapon], isDetailed: true), IdleWith(slot), 0, -60)));

    /// <summary>Eight moments of each clip whose name begins with one of these.</summary>
    public static SceneObject Movements(params string[] names) => Rows(8,
        from clip in Cast.Clips.Clips.Values
        where names.Any(clip.Name.StartsWith)
        let weapon = Of(EquipmentSlotType.Bow).Concat(Of(EquipmentSlotType.Axe)).Concat(Of(EquipmentSlotType.Spear))
            .FirstOrDefault(item => clip.Name.StartsWith(Wardrobe.Looks[item].Slot.ToString(), StringComparison.OrdinalIgnoreCase))
        let outfit = Wardrobe.Dress("robin", ["RegularUniformUncommon", weapon ?? ""])
        from moment in Enumerable.Range(0, 8)
        select Fighter(outfit, clip.Name, moment / 7f, -60));

    private static string[] Of(EquipmentSlotType slot) => [.. Wardrobe.Looks.Where(look => look.Value.Slot == slot).Select(static look => look.Key)];

    private static string IdleWith(EquipmentSlotType slot) => $"{slot}_idle".ToLowerInvariant();

    private static SceneObject Fighter(Outfit outfit, string clip, float part, float yaw)
    {
        var fighter = Cast.Fighter(outfit, clip, part);
        fighter.Transform.Rotation = Turn.ByAngles(0, 180 + yaw);
        return fighter;
    }

    private static SceneObject Rows(int inRow, IEnumerable<SceneObject> fighters)
    {
        SceneObject scene = new("Cast") { Components = { new Surroundings { Fog = Fog.None } } };
        foreach (var fighter in fighters)
        {
            var (row, column) = Math.DivRem(scene.Children.Count, inRow);
            fighter.Transform.Position = new((column - (inRow - 1) / 2f) * Distance, -row * RowHeight, 0);
            scene.Children.Add(fighter);
        }
        var rows = (scene.Children.Count + inRow - 1) / inRow;
        var height = Math.Max(rows * RowHeight, inRow * Distance * 16 / 9);
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 10 } } };
        camera.Transform.Position = new(0, 2 - rows * RowHeight / 2, -height / 2 / MathF.Tan(5 * MathF.PI / 180) * 1.02f);
        scene.Children.Add(camera);
        return scene;
    }
}
