using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Screens;

/// <summary>
/// Switches to a scene with a camera of its own: hides all layers of the interface below the overlay layer, and disables the
/// other cameras.
/// </summary>
public sealed class UiOverlaySwitcher(UiLayers layers, CameraList cameras) : IInitialize
{
    private readonly CountedLock holds = new();
    private readonly List<Camera> resting = [];

    public void Initialize() => holds.Changed += Switch;

    /// <summary>Active until the result is disposed. Create the new camera after this call.</summary>
    public IDisposable TakePicture() => holds.Take();

    private void Switch(bool isTaken)
    {
        foreach (var container in layers.Containers)
            if (container.Layer < UILayer.Overlay) container.Object.Require<CanvasLayer>().Enabled = !isTaken;
        if (isTaken) resting.AddRange(cameras.Drawing.Where(static camera => camera.Target is null));
        foreach (var camera in resting.Where(static camera => !camera.IsDestroyed)) camera.Enabled = !isTaken;
        if (!isTaken) resting.Clear();
    }
}
