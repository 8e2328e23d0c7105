using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Gallery;

/// <summary>The fighter preview on a screen: reacts to a tap and is rotated by dragging.</summary>
internal static class PreviewScene
{
    public static readonly FilmEntry Film = new("preview", Build, [0.1, 0.6, 1.1, 1.6, 2.1, 3.2, 3.5, 3.8], Columns: 4);

    private static async Task Build(HeadlessGame game)
    {
        var inventory = game.Get<InventoryManager>();
        foreach (var item in new[] { "SportsUniformRare", "RamhornBowRare", "RedPerformanceGlassesRare" })
        {
            foreach (var worn in inventory.GetItems())
                if (worn.IsEquipped && worn.SlotType == game.Get<ItemsManager>().GetItem(item)!.SlotType) inventory.UnEquipItem(worn.Id);
            inventory.AddItem(item, 1, TransactionPayload.Default);
            inventory.EquipItem(item);
        }
        _ = game.Get<InputManager>(); // starts dispatching pointer events when it is created
        CameraTexture picture = new(900, 1500);
        var figure = await game.Get<FighterTemplates>().BuildPreview();
        game.World.Open(new("Scene")
        {
            Components = { Placement.Fill(), new CanvasLayer() },
            Children =
            {
                new("Panel")
                {
                    Components = { Placement.Sized(900, 1500), new Surface { Skin = new PanelSkin() } },
                    Children = { new("Picture")
                    {
                        Components = { Placement.Fill(), new Image { Picture = new CameraPicture(picture) },
                            new PlayerInteractableRotator { IsMainMenu = true, RestAngleY = -25 } },
                    } },
                },
                new("Studio")
                {
                    Components = { new Studio { Picture = picture, Eye = new(0.4f, 1.35f, 4.4f), Target = new(0, 0.92f, 0) } },
                    Children = { figure.Object },
                },
            },
        });
        await Wait.Seconds(1);
        Touch(game).Forget();
    }

    private static async Task Touch(HeadlessGame game)
    {
        var pointers = game.Host.Pointers;
        pointers.Press(0, Middle());
        await Wait.Seconds(0.05);
        pointers.Release(0, Middle());
        await Wait.Seconds(3);
        for (var i = 0; i <= 20; i++)
        {
            pointers.Press(0, Middle() + new Vector2(i * 4, 0));
            await Wait.NextFrame();
            await Wait.NextFrame();
        }

        Vector2 Middle() => game.Host.Canvas.Size * game.Host.Canvas.Scale / 2; // the window gets its size with its first picture
    }
}
