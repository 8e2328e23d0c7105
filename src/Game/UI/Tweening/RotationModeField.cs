using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Interpolation of a rotation.</summary>
public sealed class RotationModeField
{
    public RotationType Rotation { get; init; }

    internal TurnMode TurnMode => Rotation switch
    {
        RotationType.Fast => TurnMode.Shortest,
        RotationType.FastBeyond360 => TurnMode.Exact,
        RotationType.WorldAxisAdd => TurnMode.AddInWorld,
        RotationType.LocalAxisAdd => TurnMode.AddLocally,
        _ => throw new ArgumentOutOfRangeException(nameof(Rotation), Rotation, "There is no such way to rotate."),
    };
}

/// <summary>The shortest way, the exact angles with several turns, or added angles around the axes of the world or the object.</summary>
public enum RotationType { Fast = 0, FastBeyond360 = 1, WorldAxisAdd = 2, LocalAxisAdd = 3 }
