using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Effects;

/// <summary>Lets an element of the interface drift around its parent's middle: the lower the accuracy it stands for, the further.</summary>
public sealed class WobbleIndicator : Component
{
    private const float Frequency = 2.1f;

    [Inject] private readonly FrameTime time = null!;

    /// <summary>From 0 to 1, at which it stands still.</summary>
    public float Accuracy { get; set; } = 0.3f;

    /// <summary>The largest distance on each axis at an accuracy of 0, in canvas units.</summary>
    public float Amplitude { get; set; } = 40;

    protected override void OnUpdate()
    {
        var place = time.Scaled * Frequency;
        Object.Require<Placement>().Position = new(Drift(place), Drift(place + 99));
    }

    private float Drift(double place) => (1 - Accuracy) * (Smooth.Noise(place) - 0.5f) * Amplitude * 2;
}
