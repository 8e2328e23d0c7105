using System.Numerics;
using Farshot.Engine.Models;
using Farshot.Engine.Physics;

namespace Farshot.Game.Core.Arenas;

/// <summary>A solid object of an arena, with an optional model. Exactly one of the three shapes is given.</summary>
public sealed record ArenaSolid
{
    public string? Model { get; init; }

    /// <summary>The middle of its underside.</summary>
    public Vector3 At { get; init; }
    public float Yaw { get; init; }
    public float Scale { get; init; } = 1;

    /// <summary>Material name for sounds and effects.</summary>
    public string Surface { get; init; } = "";

    /// <summary>Stands on the opponent's terrain and moves with it.</summary>
    public bool Moves { get; init; }

    /// <summary>Collides as its model looks: arrows would stick in the air between the model and the simple shape around it.</summary>
    public bool Exact { get; init; }

    /// <summary>The name of a mesh among the arena's collision meshes.</summary>
    public string? Mesh { get; init; }

    /// <summary>Half extents.</summary>
    public Vector3? Box { get; init; }

    /// <summary>Radius and height.</summary>
    public Vector2? Cylinder { get; init; }

    /// <param name="solids">The arena's collision meshes, if it has any.</param>
    public Shape MakeShape(Model? solids) => this switch
    {
        { Box: { } half } => new BoxShape { Size = half * 2, Center = new(0, half.Y, 0), Surface = Surface },
        { Cylinder: { } size } => new CylinderShape { Radius = size.X, Height = size.Y, Center = new(0, size.Y / 2, 0), Surface = Surface },
        { Mesh: { } name } => new MeshShape
        {
            Mesh = solids?.Meshes.FirstOrDefault(mesh => mesh.Name == name) ?? throw new InvalidDataException($"The arena has no collision mesh {name}."),
            Surface = Surface,
        },
        _ => throw new InvalidDataException($"The arena has something solid without a form at {At}."),
    };
}
