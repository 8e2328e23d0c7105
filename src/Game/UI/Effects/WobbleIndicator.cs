using Farshot.Engine;

namespace Farshot.Game.UI.Effects;

/// <summary>Drifts around its parent's middle: the surer the hand, the less.</summary>
public sealed class WobbleIndicator : Component
{
    [Inject] private readonly FrameTime time = null!;

    /// <summary>From 0 to 1, at which it stands still.</summary>
    public float Accuracy { get; set; } = 0.3f;

    /// <summary>The farthest that it drifts at no accuracy.</summary>
    public float Amplitude { get; set; } = 0.15f;
    public float Frequency { get; set; } = 2.1f;

    protected override void OnUpdate() => Transform.Position = new(Drift(0), Drift(99), Transform.Position.Z);

    private float Drift(float apart) => (1 - Accuracy) * Amplitude * (Smooth.Noise((float)(time.Scaled * Frequency) + apart) * 2 - 1);
}
