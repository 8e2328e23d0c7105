using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Screens;

/// <summary>Opens the view on the world behind the interface: only the overlay layer and what lies above it stay.</summary>
public sealed class UiOverlaySwitcher(UiLayers layers)
{
    public void SwitchOverlayState(bool isOverlay)
    {
        foreach (var container in layers.Containers)
            if (container.Layer < UILayer.Overlay) container.Object.Require<CanvasLayer>().Enabled = !isOverlay;
    }
}
