using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Kit;

/// <summary>Loads a picture file into the image on the same object, and releases it when it is not needed any more.</summary>
public sealed class FilePicture : Component
{
    [Inject] private readonly AssetCache assets = null!;

    private AssetHandle<Picture>? shown;

    /// <summary>Path below assets; a new value loads another picture.</summary>
    public string Path { get; set { if (field == value) return; field = value; Refresh(); } } = "";

    /// <summary>Whether the picture is released while it is hidden: for large pictures on screens that stay in memory.</summary>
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
        Object.Get<Image>()?.Picture = null; // the image may have been destroyed first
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
        if (IsFreedWhenHidden) FadeIn(image); // the rest of the screen is already visible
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
