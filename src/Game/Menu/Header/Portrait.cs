using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Hud.Overlays;

namespace Farshot.Game.Menu.Header;

/// <summary>A photograph of the player's fighter in what he wears now. It is taken anew when he changes.</summary>
public sealed class Portrait : Component
{
    private const string Body = "robin";
    private const int Pixels = 256;
    private const int FramesToTake = 10; // the fighter takes his pose first

    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly Wardrobe wardrobe = null!;
    [Inject] private readonly InventoryManager inventory = null!;

    private CameraTexture? picture;
    private string shown = "";

    public required Image Face { get; set; }

    protected override void OnEnable()
    {
        inventory.OnItemEquipped += Refresh;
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
        using AssetClaims claims = new(assets);
        var face = await FighterFace.Load(claims, wardrobe.Dress(Body, worn, isNear: true));
        if (IsDestroyed || look != shown) return;
        CameraTexture taken = new(Pixels, Pixels);
        var studio = face.Film(taken, "lobby_idle", isBowed: false);
        studio.Require<Studio>().FieldOfView = 17;
        World.Persistent.Children.Add(studio);
        for (var frame = 0; frame < FramesToTake; frame++) await Wait.NextFrame();
        studio.Destroy();
        picture?.Dispose();
        picture = taken;
        Face.Picture = new CameraPicture(taken);
    }
}
