using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Previews;

/// <summary>Factory of fighters for previews: animated and dressed, but without combat and ragdoll.</summary>
public sealed class FighterPreviews(AssetCache assets, Wardrobe wardrobe, WeaponTemplates weapons, Stage stage)
{
    /// <summary>Degrees about the shaft: an axe or a bow is recognisable from the side, not from its edge.</summary>
    public const float ToSide = 75;

    private Model? rig; // stays loaded: shared by all fighters

    /// <summary>The fighter is invisible until it has an outfit: see <see cref="CharacterRenderingComponents.Wear"/>.</summary>
    /// <param name="movement">Name of an animation clip.</param>
    /// <param name="weapon">Item in the hand; an item that is no weapon leaves the hands empty.</param>
    /// <param name="feeling">Facial expression, for instance "smile"; null keeps the one of the animation.</param>
    public async Task<SceneObject> Build(string body, string movement, string? weapon, string? feeling = null)
    {
        rig ??= (await assets.Load<Model>("models/clips.glb")).Value;
        FigureRenderer renderer = new() { HasOutline = true };
        List<StateLayer> layers = [new("Body") { States = [new(movement, rig.Clips[movement])] }];
        if (feeling is not null) layers.Add(new("Face") { States = [new(feeling, rig.Clips[$"face_{feeling}"])], Mask = [FighterMoves.FaceJoint] });
        SceneObject fighter = new("Fighter")
        {
            Components =
            {
                new Figure { Skeleton = rig.Skeleton },
                renderer,
                new Animator { Machine = new([.. layers]) },
                new CharacterRenderingComponents { Renderer = renderer, IsDetailed = stage.Quality.HasDetailedFigures, Body = body },
            },
        };
        if (weapon is null || !wardrobe.Looks.TryGetValue(weapon, out var look)) return fighter;
        var held = (await weapons.BuildWeapon(weapon)).Object;
        if (movement == "victory") HoldUp(held.Children[0].Transform, look.Slot);
        held.Components.Add(new Socket { Joint = look.Slot is EquipmentSlotType.Bow ? "prop.L" : "prop.R" });
        held.Active = false; // otherwise it would hang in the air until the outfit is loaded
        fighter.Require<CharacterRenderingComponents>().OnDressed += () => held.Active = true;
        fighter.Children.Add(held);
        return fighter;
    }

    /// <summary>Turns a raised axe or bow to its side, and lowers what would stand out of the picture.</summary>
    private static void HoldUp(Transform weapon, EquipmentSlotType slot) => (weapon.Position, weapon.Rotation) = slot switch
    {
        EquipmentSlotType.Spear => (new(0, -0.45f, 0), Quaternion.Identity),
        EquipmentSlotType.Axe => (new(0, -0.14f, 0), Turn.ByAngles(0, ToSide, 0)),
        _ => (Vector3.Zero, Turn.ByAngles(0, -ToSide, 0)),
    };
}
