using Farshot.Engine;

namespace Farshot.Game.Debugging;

/// <summary>Shows or hides the overlay with the frame rate.</summary>
public sealed class FpsOverlayManager(World world)
{
    private SceneObject? instance;

    public bool Enabled
    {
        get => instance.Live is not null;
        set
        {
            if (value == Enabled) return;
            if (value) world.Persistent.Children.Add(instance = FpsGraph.Build());
            else instance!.Destroy();
        }
    }
}
