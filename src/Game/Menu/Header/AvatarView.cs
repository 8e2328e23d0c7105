using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Hud.Overlays;
using Farshot.Game.Menu.Portraits;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Header;

/// <summary>The player's portrait: the chosen picture, or a photograph of the fighter in the present clothes.</summary>
public sealed class AvatarView : Component
{
    private const string Body = "robin";
    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly Wardrobe wardrobe = null!;
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly MyAvatarManager own = null!;
    [Inject] private readonly UiManager ui = null!;

    private CameraTexture? picture; // only for portraits with shoulders; the photograph of the face alone is shared
    private string shown = "";

    public required Image Face { get; set; }

    /// <summary>In degrees; larger values include the shoulders.</summary>
    public float FieldOfView { get; set; } = FighterFace.FaceAlone;

    /// <summary>Opens the selection of another portrait; null for a portrait that is only displayed.</summary>
    public Button? SelectButton { get; set; }

    protected override void OnCreate() => SelectButton?.OnPointerClick += () => ui.ShowUiElement<PortraitScreen>(UILayer.FrontPopup);

    protected override void OnEnable()
    {
        inventory.OnItemEquipped += Refresh;
        own.OnAvatarChanged += Follow;
        Follow();
    }

    protected override void OnDisable()
    {
        inventory.OnItemEquipped -= Refresh;
        own.OnAvatarChanged -= Follow;
    }

    private void Follow()
    {
        ShowOwn();
        Refresh("");
    }

    /// <summary>
    /// Leaves the portrait empty until a photograph with shoulders is taken, since the shared one of the face alone would look too
    /// large.
    /// </summary>
    private void ShowOwn()
    {
        var isPhotograph = FieldOfView != FighterFace.FaceAlone && own.CurrentAvatar is null;
        Face.Picture = !isPhotograph ? own.Shown : picture is null ? null : new CameraPicture(picture) { IsStill = true };
    }

    protected override void OnDestroy() => picture?.Dispose();

    private void Refresh(string _)
    {
        if (own.CurrentAvatar is not null) return;
        string[] worn = [inventory.GetEquippedItemIdByType(EquipmentSlotType.Uniform), inventory.GetEquippedItemIdByType(EquipmentSlotType.Glasses)];
        var look = string.Join('+', worn);
        if (look == shown) return;
        shown = look;
        if (FieldOfView == FighterFace.FaceAlone && own.Photograph is { } known && known.Clothes == look) Face.Picture = known.Picture;
        else Take(look, worn).Forget();
    }

    private async Task Take(string look, string[] worn)
    {
        var taken = await FighterFace.Photograph(World, assets, wardrobe.Dress(Body, worn, isDetailed: true), FieldOfView);
        if (IsDestroyed || look != shown || own.CurrentAvatar is not null) // the clothes or the portrait have changed again
        {
            taken.Dispose();
            return;
        }
        Face.Picture = new CameraPicture(taken) { IsStill = true };
        if (FieldOfView == FighterFace.FaceAlone) own.Photograph = (look, Face.Picture); // shared with other portraits, without a time limit
        else
        {
            picture?.Dispose();
            picture = taken;
        }
    }
}
