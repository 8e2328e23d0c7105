using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Marker of the last shot: on the surface where it landed, or upright in the air.</summary>
public sealed class LastShotLandingMarker : Component
{
    public required Decal Decal { get; set; }

    /// <summary>The width of the mark in metres at a scale of 1.</summary>
    public float Size { get; set; } = 0.8f;

    public void SetLandingPoint(Vector3 point, Vector3 normal, float scale, float surfaceOffset)
    {
        Transform.WorldPosition = point + normal * surfaceOffset;
        Transform.WorldRotation = Turn.Between(Vector3.UnitY, normal);
        Decal.Size = Size * scale;
        Decal.Enabled = true;
    }

    public void HideMarker() => Decal.Enabled = false;
}
