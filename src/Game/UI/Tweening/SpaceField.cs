using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.UI.Tweening;

/// <summary>Coordinate space of a clip's values: relative to the parent, or world.</summary>
public sealed class SpaceField
{
    public SpaceType Type { get; init; }

    internal bool IsLocal => Type switch
    {
        SpaceType.Local => true,
        SpaceType.World => false,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "There is no such space."),
    };

    internal Vector3 GetPosition(Transform target) => IsLocal ? target.Position : target.WorldPosition;

    internal void SetPosition(Transform target, Vector3 position)
    {
        if (IsLocal) target.Position = position;
        else target.WorldPosition = position;
    }

    /// <summary>In degrees, from 0 to 360.</summary>
    internal Vector3 GetRotation(Transform target)
    {
        var angles = Turn.AnglesOf(IsLocal ? target.Rotation : target.WorldRotation);
        return new(Positive(angles.X), Positive(angles.Y), Positive(angles.Z));

        static float Positive(float angle) => angle < 0 ? angle + 360 : angle;
    }

    internal void SetRotation(Transform target, Vector3 angles)
    {
        if (IsLocal) target.Rotation = Turn.ByAngles(angles);
        else target.WorldRotation = Turn.ByAngles(angles);
    }
}

public enum SpaceType { Local = 0, World = 1 }
