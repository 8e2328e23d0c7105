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

/// <summary>The portrait that the player has chosen, or a photograph of his fighter in what he wears now.</summary>
public sealed class Portrait : Component
{
    private const string Body = "robin";
    private const float FaceAlone = 17; // degrees

    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly Wardrobe wardrobe = null!;
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly MyAvatarManager own = null!;
    [Inject] private readonly UiManager ui = null!;

    private CameraTexture? picture; // with his shoulders; a face alone belongs to everybody who shows it
    private string shown = "";

    public required Image Face { get; set; }

    /// <summary>In degrees; more of them show his shoulders too.</summary>
    public float FieldOfView { get; set; } = FaceAlone;

    /// <summary>Lets him choose another one; null where it is only looked at.</summary>
    public Button? Chooser { get; set; }

    protected override void OnCreate() => Chooser?.OnPointerClick += () => ui.ShowUiElement<PortraitScreen>(UILayer.FrontPopup);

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

    /// <summary>Until his photograph is taken, a face alone would look too large beside shoulders.</summary>
    private void ShowOwn()
    {
        var isPhotograph = FieldOfView != FaceAlone && own.CurrentAvatar is null;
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
        if (FieldOfView == FaceAlone && own.Photograph is { } known && known.Clothes == look) Face.Picture = known.Picture;
        else Take(look, worn).Forget();
    }

    private async Task Take(string look, string[] worn)
    {
        var taken = await FighterFace.Photograph(World, assets, wardrobe.Dress(Body, worn, isNear: true), FieldOfView);
        if (IsDestroyed || look != shown || own.CurrentAvatar is not null) // he has changed again
        {
            taken.Dispose();
            return;
        }
        Face.Picture = new CameraPicture(taken) { IsStill = true };
        if (FieldOfView == FaceAlone) own.Photograph = (look, Face.Picture); // others show it too, as long as they like
        else
        {
            picture?.Dispose();
            picture = taken;
        }
    }
}
