using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Features.Armory;

/// <summary>Renders an item as a rotating 3D model into the image of the same object: a weapon alone, clothes on a fighter.</summary>
public sealed class GearStage : Component
{
    private const int Size = 1000;
    private const float Sway = 26; // degrees to each side

    [Inject] private readonly WeaponTemplates weapons = null!;
    [Inject] private readonly FighterPreviews fighters = null!;

    private CameraTexture? picture;
    private SceneObject? studio;
    private Item? wanted;

    public async Task Show(Item item)
    {
        if (item == wanted) return;
        wanted = item;
        var isWeapon = EquipmentProvider.WeaponSlotTypes.Contains(item.SlotType);
        var thing = isWeapon ? (await weapons.BuildWeapon(item.Id)).Object : await fighters.Build("robin", "idle", null);
        if (wanted != item) // another item was requested meanwhile
        {
            thing.Destroy();
            return;
        }
        Clear();
        picture = new(Size, Size);
        SceneObject turning = new("Turning") { Children = { thing } };
        SceneObject leaning = new("Leaning") { Children = { turning } };
        Studio camera = new() { Picture = picture, FieldOfView = 24 };
        if (isWeapon) FrameWeapon(camera, thing, leaning);
        else if (item.SlotType is EquipmentSlotType.Glasses) (camera.Eye, camera.Target) = (new(0.3f, 1.6f, 2.5f), new(0, 1.48f, 0));
        else (camera.Eye, camera.Target) = (new(0.3f, 1.1f, 5.7f), new(0, 0.84f, 0)); // the feet stay above the stars and the power
        studio = new("Gear") { Components = { camera }, Children = { leaning } };
        World.Persistent.Children.Add(studio);
        if (!isWeapon) WearOnly(item, thing.Require<CharacterRenderingComponents>());
        var rest = isWeapon ? -72 : 0; // weapons are recognisable from the side
        turning.Transform.Rotation = Turn.ByAngles(0, rest - Sway);
        turning.Transform.TurnLocalTo(new(0, rest + Sway, 0), 2.6f).With(Ease.InOutSine).Repeat(mode: LoopMode.BackAndForth).While(this);
        Object.Require<Image>().Picture = new CameraPicture(picture);
    }

    /// <summary>Stops the rendering while the view is hidden.</summary>
    protected override void OnDisable()
    {
        wanted = null;
        Clear();
        Object.Get<Image>()?.Picture = null;
    }

    /// <summary>Tilts a weapon, and moves the camera so far away that it fits into the picture.</summary>
    private static void FrameWeapon(Studio camera, SceneObject weapon, SceneObject leaning)
    {
        var (low, high) = HeightOf(weapon);
        weapon.Transform.Position = new(0, -(low + high) / 2, 0);
        leaning.Transform.Rotation = Turn.ByAngles(0, 0, 34);
        (camera.Eye, camera.Target) = (new(0, 0, (high - low) * 2.4f), Vector3.Zero);
    }

    private static void WearOnly(Item item, CharacterRenderingComponents fighter)
    {
        foreach (var slot in new[] { EquipmentSlotType.Uniform, EquipmentSlotType.Glasses }) fighter.Wear(slot, item.SlotType == slot ? item.Id : "");
    }

    private static (float Low, float High) HeightOf(SceneObject thing)
    {
        var heights = thing.GetAllInTree<ModelRenderer>().SelectMany(static part => part.Meshes).SelectMany(static mesh => mesh.Vertices)
            .Select(static corner => corner.Position.Y).ToList();
        return (heights.Min(), heights.Max());
    }

    private void Clear()
    {
        studio?.Destroy();
        picture?.Dispose();
    }
}
