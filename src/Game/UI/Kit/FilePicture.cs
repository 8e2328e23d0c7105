using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Kit;

/// <summary>Shows a picture file in the image beside it, and gives it back when nobody needs it any more.</summary>
public sealed class FilePicture : Component
{
    [Inject] private readonly AssetCache assets = null!;

    private AssetHandle<Picture>? shown;

    /// <summary>Below the assets; another name shows another picture.</summary>
    public string Path { get; set { if (field == value) return; field = value; Refresh(); } } = "";

    /// <summary>Gives the picture back while nobody sees it: for large ones on what stays in memory.</summary>
    public bool IsFreedWhenHidden { get; set; }

    public static SceneObject Build(string name, string path, Placement place) => new(name)
    {
        Components = { place, new Image { KeepsShape = true, IsHitTarget = false }, new FilePicture { Path = path } },
    };

    protected override void OnCreate()
    {
        if (!IsFreedWhenHidden) Refresh();
    }

    protected override void OnEnable()
    {
        if (IsFreedWhenHidden && shown is null) Refresh();
    }

    protected override void OnDisable()
    {
        if (!IsFreedWhenHidden) return;
        Object.Get<Image>()?.Picture = null; // it may have gone first
        Free();
    }

    protected override void OnDestroy() => Free();

    private void Refresh()
    {
        if (assets is not null && Path.Length > 0) Show(Path).Forget();
    }

    private async Task Show(string path)
    {
        var loaded = await assets.Load<Picture>(path);
        if (IsDestroyed || path != Path || IsFreedWhenHidden && (!IsRunning || shown is not null))
        {
            loaded.Dispose();
            return;
        }
        var image = Object.Require<Image>();
        image.Picture = loaded.Value;
        if (IsFreedWhenHidden) FadeIn(image); // the rest of the screen stands already
        shown?.Dispose();
        shown = loaded;
    }

    private void FadeIn(Image image)
    {
        image.Alpha = 0;
        image.FadeTo(1, 0.2f).On(TweenClock.Unscaled).While(this);
    }

    private void Free()
    {
        shown?.Dispose();
        shown = null;
    }
}
