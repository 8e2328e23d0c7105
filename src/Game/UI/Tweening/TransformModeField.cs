namespace Farshot.Game.UI.Tweening;

/// <summary>The property of a transform that is shaken or punched.</summary>
public sealed class TransformModeField
{
    public TransformFieldType Transform { get; init; }

    internal ArgumentOutOfRangeException OutOfRange() => new(nameof(Transform), Transform, "A transform has no such value.");
}

public enum TransformFieldType { Position = 0, Rotation = 1, Scale = 2 }
