using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Hud.Overlays;

namespace Farshot.Game.Match.Hud;

/// <summary>
/// Replaces the portrait in the image beside it with a rendered picture of a fighter, in the clothes and colours of the match. That of
/// the player is kept for the menu, whose portraits would otherwise show another face until they have taken one.
/// </summary>
public sealed class FighterPhoto : Component
{
    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly Wardrobe wardrobe = null!;
    [Inject] private readonly MyAvatarManager own = null!;

    private CameraTexture? photo; // null for the player's, which is shared

    public required Character Fighter { get; set; }

    /// <summary>Hides the portrait until the photo is taken. Without the match's clothes it would flash up as another face.</summary>
    protected override void OnCreate() => Object.Require<Image>().Enabled = false;

    protected override void OnStart() => Take().Forget();

    protected override void OnDestroy() => photo?.Dispose();

    private async Task Take()
    {
        var image = Object.Require<Image>();
        try { image.Picture = await Photograph(); }
        finally { if (!IsDestroyed) image.Enabled = true; }
    }

    private async Task<Picture> Photograph()
    {
        var taken = await FighterFace.Photograph(World, assets, FighterFace.ClothesOf(Fighter, wardrobe), FighterFace.FaceAlone);
        CameraPicture picture = new(taken) { IsStill = true };
        if (Fighter is Player) own.Photograph = ($"{Worn<ArmorAttribute>()}+{Worn<HelmetAttribute>()}", picture);
        else if (IsDestroyed) taken.Dispose();
        else photo = taken;
        return picture;
    }

    private string? Worn<T>() where T : EquipmentAttribute => Fighter.GetAttribute<EquipmentsTag, T>()?.Value;
}
