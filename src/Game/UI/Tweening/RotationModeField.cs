using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>How a rotation gets to its angles.</summary>
public sealed class RotationModeField
{
    public RotationType Rotation { get; set; }

    internal TurnMode TurnMode => Rotation switch
    {
        RotationType.Fast => TurnMode.Shortest,
        RotationType.FastBeyond360 => TurnMode.Exact,
        RotationType.WorldAxisAdd => TurnMode.AddInWorld,
        RotationType.LocalAxisAdd => TurnMode.AddLocally,
        _ => throw new ArgumentOutOfRangeException(nameof(Rotation), Rotation, "There is no such way to rotate."),
    };
}

/// <summary>The shortest way, exactly to the angles over several turns, or by the angles around the axes of the world or its own.</summary>
public enum RotationType { Fast = 0, FastBeyond360 = 1, WorldAxisAdd = 2, LocalAxisAdd = 3 }
