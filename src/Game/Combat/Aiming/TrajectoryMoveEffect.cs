using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Animation of a dashed line: the dashes move along it.</summary>
public sealed class TrajectoryMoveEffect : Component
{
    [Inject] private readonly FrameTime time = null!;

    public required Line Line { get; set; }

    /// <summary>Seconds to move by one dash.</summary>
    public float Duration { get; set; } = 0.6f;

    protected override void OnUpdate() => Line.Offset = (Line.Offset + time.Delta / Duration) % 1;
}
