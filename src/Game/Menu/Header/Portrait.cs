using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Hud.Overlays;

namespace Farshot.Game.Menu.Header;

/// <summary>A photograph of the player's fighter in what he wears now. It is taken anew when he changes.</summary>
public sealed class Portrait : Component
{
    private const string Body = "robin";

    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly Wardrobe wardrobe = null!;
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly People people = null!;

    private CameraTexture? picture;
    private string shown = "";

    public required Image Face { get; set; }

    /// <summary>In degrees; more of them show his shoulders too.</summary>
    public float FieldOfView { get; set; } = 17;

    protected override void OnEnable()
    {
        inventory.OnItemEquipped += Refresh;
        if (picture is null) Face.Picture = people.PortraitOf(Body); // until the photograph is taken
        Refresh("");
    }

    protected override void OnDisable() => inventory.OnItemEquipped -= Refresh;

    protected override void OnDestroy() => picture?.Dispose();

    private void Refresh(string _)
    {
        string[] worn = [inventory.GetEquippedItemIdByType(EquipmentSlotType.Uniform), inventory.GetEquippedItemIdByType(EquipmentSlotType.Glasses)];
        var look = string.Join('+', worn);
        if (look == shown) return;
        shown = look;
        Take(look, worn).Forget();
    }

    private async Task Take(string look, string[] worn)
    {
        var taken = await FighterFace.Photograph(World, assets, wardrobe.Dress(Body, worn, isNear: true), FieldOfView);
        if (IsDestroyed || look != shown) // he has changed again
        {
            taken.Dispose();
            return;
        }
        picture?.Dispose();
        picture = taken;
        Face.Picture = new CameraPicture(taken);
    }
}
