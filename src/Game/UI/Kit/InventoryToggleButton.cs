using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>A switch in the shape of a key: its face and the colour of its icon tell whether it is on.</summary>
public sealed class InventoryToggleButton : ToggleButton
{
    public required Image Face { get; set; }
    public required Picture EnabledSprite { get; set; }
    public required Picture DisabledSprite { get; set; }
    public required Graphic Icon { get; set; }
    public Color EnabledIconColor { get; set; } = Color.White;
    public Color DisabledIconColor { get; set; } = KitColors.SoftInk;

    protected override void Show(bool isOn)
    {
        Face.Picture = isOn ? EnabledSprite : DisabledSprite;
        Icon.Color = isOn ? EnabledIconColor : DisabledIconColor;
    }
}
