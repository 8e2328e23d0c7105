using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Items;
using Farshot.Game.Match.Hud.Overlays;

namespace Farshot.Game.Features.Store;

/// <summary>A photograph of the player's own face in a costume, in the image beside it. It is taken once.</summary>
public sealed class CostumeFace : Component
{
    private const string Body = "robin";

    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly Wardrobe wardrobe = null!;

    private CameraTexture? picture;

    public required Costume Costume { get; set; }

    protected override void OnStart() => Take().Forget();
    protected override void OnDestroy() => picture?.Dispose();

    private async Task Take()
    {
        picture = await FighterFace.Photograph(World, assets, wardrobe.Dress(Body, [Costume.Uniform, Costume.Headwear], isNear: true), 21);
        if (IsDestroyed) picture.Dispose();
        else Object.Require<Image>().Picture = new CameraPicture(picture);
    }
}
