using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Shows a picture file in the image beside it, and gives it back when nobody needs it any more.</summary>
public sealed class FilePicture : Component
{
    [Inject] private readonly AssetCache assets = null!;

    private AssetHandle<Picture>? shown;

    /// <summary>Below the assets; another name shows another picture.</summary>
    public string Path { get; set { if (field == value) return; field = value; Refresh(); } } = "";

    public static SceneObject Build(string name, string path, Placement place) => new(name)
    {
        Components = { place, new Image { KeepsShape = true, IsHitTarget = false }, new FilePicture { Path = path } },
    };

    protected override void OnCreate() => Refresh();

    protected override void OnDestroy() => shown?.Dispose();

    private void Refresh()
    {
        if (assets is not null && Path.Length > 0) Show(Path).Forget();
    }

    private async Task Show(string path)
    {
        var loaded = await assets.Load<Picture>(path);
        if (IsDestroyed || path != Path)
        {
            loaded.Dispose();
            return;
        }
        Object.Require<Image>().Picture = loaded.Value;
        shown?.Dispose();
        shown = loaded;
    }
}
