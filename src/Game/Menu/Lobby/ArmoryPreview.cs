using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Previews;

namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Scene with the player's fighter for the armory. The page shows it with a <see cref="PreviewPicture"/> and rotates the fighter
/// with a <see cref="PlayerInteractableRotator"/>, by the ids defined here.
/// </summary>
public sealed class ArmoryPreview(FighterTemplates fighters, AssetCache assets, Canvas canvas)
{
    public const string PictureId = "ArmoryPreviewPicture";
    public const string TransformId = "ArmoryPreviewTransform";

    /// <summary>The size of the picture in canvas units: as wide as the window, limited to the width of tablets.</summary>
    public const int MostWidth = 1480;
    public const int Height = 1150;

    private static readonly Light Morning = new()
    {
        Direction = new(0.5f, 0.62f, 0.6f),
        Sun = new(2.1f, 1.8f, 1.45f),
        Above = new(0.55f, 0.58f, 0.9f),
        Below = new(0.5f, 0.36f, 0.36f),
        Rim = new(2.2f, 1.7f, 1.1f),
        RimPower = 1.4f,
    };

    private int PictureWidth => (int)Math.Min(canvas.Size.X, MostWidth);

    public async Task<SceneObject> Build()
    {
        var fighter = (await fighters.BuildPreview(TransformId)).Object;
        Studio film = new() { Picture = NewPicture(), Eye = new(0, 1.45f, 7), Target = new(0, 0.69f, 0), FieldOfView = 25.5f, Light = Morning };
        SceneObject studio = new("Studio")
        {
            Active = false, // until the page is opened
            Components = { film },
            Children = { fighter, await Part("hall"), await Part("view", glow: 2) },
        };
        return new("Armory")
        {
            Components = { new InventoryCharacterPreviewController { Preview = this, PreviewPlayer = fighter, Film = film } },
            Children = { studio },
        };
    }

    /// <summary>Returns a new picture if the window's size has changed, or else the same one.</summary>
    internal CameraTexture Fit(CameraTexture picture) => picture.Width == PictureWidth ? picture : NewPicture();

    private CameraTexture NewPicture() => new(PictureWidth, Height);

    private async Task<SceneObject> Part(string name, float glow = 0)
    {
        var model = await assets.Load<Model>($"models/armory/{name}.glb");
        MeshRenderer renderer = new() { Meshes = model.Value.Meshes, Glow = glow, HasShadow = glow == 0 };
        model.OwnedBy(renderer);
        return new(name) { Components = { renderer } };
    }
}
