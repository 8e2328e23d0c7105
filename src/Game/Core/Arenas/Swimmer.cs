using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Core.Arenas;

/// <summary>Rotates a decoration continuously: fish swim in circles, and a dolphin leaps out of the water once in each turn.</summary>
public sealed class Swimmer : Component
{
    [Inject] private readonly FrameTime time = null!;

    /// <summary>Degrees per second around each axis.</summary>
    public required Vector3 Speed { get; set; }

    // counted within the hour, in which all make whole turns: the seconds of a long sitting are too many for exact angles
    protected override void OnUpdate() => Transform.Rotation = Turn.ByAngles(Speed * (float)(time.Scaled % 3600));
}
