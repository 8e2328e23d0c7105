using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Lets the dashes of a line run along it.</summary>
public sealed class TrajectoryMoveEffect : Component
{
    [Inject] private readonly FrameTime time = null!;

    public required Line Line { get; set; }

    /// <summary>Seconds from dash to dash.</summary>
    public float Duration { get; set; } = 0.6f;

    protected override void OnUpdate() => Line.Offset = (Line.Offset + time.Delta / Duration) % 1;
}
