using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Combat.Previews;

/// <summary>Displays the picture of a preview's camera in the image of the same object, as soon as it is registered.</summary>
public sealed class PreviewPicture : Component
{
    [Inject] private readonly DataManager data = null!;

    private IDisposable? subscription;

    /// <summary>Registration id of the picture.</summary>
    public required string Id { get; set; }

    protected override void OnEnable()
    {
        subscription = data.SubscribeToDataUpdates<CameraTexture>(Id, Show);
        if (data.GetData<CameraTexture>(Id) is { } picture) Show(picture);
    }

    protected override void OnDisable() => subscription?.Dispose();

    private void Show(CameraTexture picture) => Object.Require<Image>().Picture = new CameraPicture(picture);
}
