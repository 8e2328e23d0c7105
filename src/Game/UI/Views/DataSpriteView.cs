using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.UI.Views;

/// <summary>Shows the picture of something, and what belongs behind it. What has no picture leaves the last one.</summary>
public sealed class DataSpriteView : BaseDataView
{
    public required Image Image { get; set; }
    public Image? BackgroundImage { get; set; }

    public override void Initialize(object? data)
    {
        if (data is not IAttributable described) return;
        LastData = data;
        var pictures = described.GetAttributes<StaticsTag, SpriteAttribute>();
        if (pictures.FirstOrDefault(static found => found is not BackgroundAttribute)?.Value is { } picture) Image.Picture = picture;
        if (pictures.OfType<BackgroundAttribute>().FirstOrDefault()?.Value is { } background) BackgroundImage?.Picture = background;
    }
}
