using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Combat.Previews;

/// <summary>Shows in the image beside it what the camera of a preview films, as soon as there is one.</summary>
public sealed class PreviewPicture : Component
{
    [Inject] private readonly DataManager data = null!;

    private IDisposable? subscription;

    /// <summary>Under which the picture is registered.</summary>
    public required string Id { get; set; }

    protected override void OnEnable()
    {
        subscription = data.SubscribeToDataUpdates<CameraTexture>(Id, Show);
        if (data.GetData<CameraTexture>(Id) is { } picture) Show(picture);
    }

    protected override void OnDisable() => subscription?.Dispose();

    private void Show(CameraTexture picture) => Object.Require<Image>().Picture = new CameraPicture(picture);
}
