using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Items;
using Farshot.Game.Match.Hud.Overlays;

namespace Farshot.Game.Match.Hud;

/// <summary>Replaces the portrait in the image beside it with a rendered picture of a fighter, in the clothes and colours of the match.</summary>
public sealed class FighterPhoto : Component
{
    private const float FaceAlone = 17; // degrees

    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly Wardrobe wardrobe = null!;

    private CameraTexture? photo;

    public required Character Fighter { get; set; }

    protected override void OnStart() => Take().Forget();

    protected override void OnDestroy() => photo?.Dispose();

    private async Task Take()
    {
        photo = await FighterFace.Photograph(World, assets, FighterFace.ClothesOf(Fighter, wardrobe), FaceAlone);
        if (IsDestroyed) photo.Dispose();
        else Object.Require<Image>().Picture = new CameraPicture(photo) { IsStill = true };
    }
}
