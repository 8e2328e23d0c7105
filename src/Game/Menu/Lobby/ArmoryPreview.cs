using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// The player's fighter in a studio of his own, for the page on which he changes what he wears. The page shows him with a
/// <see cref="PreviewPicture"/> and turns him with a <see cref="PlayerInteractableRotator"/>, by the ids that stand here.
/// </summary>
public sealed class ArmoryPreview(FighterTemplates fighters)
{
    public const string PictureId = "ArmoryPreviewPicture";
    public const string TransformId = "ArmoryPreviewTransform";

    public async Task<SceneObject> Build()
    {
        var fighter = (await fighters.BuildPreview(TransformId)).Object;
        CameraTexture picture = new(900, 1200);
        SceneObject studio = new("Studio")
        {
            Active = false, // until the page is opened
            Components = { new Studio { Picture = picture, Eye = new(0.3f, 1.25f, 4.4f), Target = new(0, 0.95f, 0) } },
            Children = { fighter },
        };
        return new("Armory")
        {
            Components =
            {
                new InventoryCharacterPreviewController { PreviewCamera = studio, PreviewPlayer = fighter, Picture = picture },
                new DataProvider<CameraTexture> { Id = PictureId, Value = picture },
            },
            Children = { studio },
        };
    }
}
