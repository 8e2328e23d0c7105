using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Leads to a part of a long page, and shows by its picture whether that part is the one in view.</summary>
public sealed class StoreNavButton : Button
{
    public required Image Image { get; set; }
    public required Picture EnabledSprite { get; set; }
    public required Picture DisabledSprite { get; set; }

    public void SetEnabledSprite(bool isEnabled) => Image.Picture = isEnabled ? EnabledSprite : DisabledSprite;
}
