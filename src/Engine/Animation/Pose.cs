using System.Numerics;
using Farshot.Engine.Models;

namespace Farshot.Engine.Animation;

/// <summary>The pose of a skeleton: set the joints' local placements, solve, then draw with the skinning matrices.</summary>
public sealed class Pose
{
    private readonly Place[] local;
    private readonly Matrix4x4[] joints;
    private readonly Matrix4x4[] skin;

    public Pose(Skeleton skeleton)
    {
        Skeleton = skeleton;
        local = skeleton.Rest.ToArray();
        joints = new Matrix4x4[local.Length];
        skin = new Matrix4x4[local.Length];
        Solve();
    }

    public Skeleton Skeleton { get; }

    /// <summary>The placement of each joint relative to its parent.</summary>
    public Span<Place> Local => local;

    /// <summary>For each joint, the matrix from its space to that of the figure, as of the last solve.</summary>
    public ReadOnlySpan<Matrix4x4> Joints => joints;

    /// <summary>The skinning matrix of each joint: from the rest pose to the present one, as of the last solve.</summary>
    public Matrix4x4[] Skin => skin;

    public void Solve()
    {
        var parents = Skeleton.Parents;
        var inverseBinds = Skeleton.InverseBinds;
        for (var joint = 0; joint < local.Length; joint++)
        {
            var matrix = local[joint].ToMatrix();
            joints[joint] = parents[joint] < 0 ? matrix : matrix * joints[parents[joint]];
            skin[joint] = inverseBinds[joint] * joints[joint];
        }
    }

    /// <summary>The present placement of a joint in the space of the figure, also between two solves.</summary>
    public Place InFigure(int joint)
    {
        var place = local[joint];
        for (var parent = Skeleton.Parents[joint]; parent >= 0; parent = Skeleton.Parents[parent]) place = place.Under(in local[parent]);
        return place;
    }

    /// <summary>Rotates a joint with its children around its own position, about the axes of the figure.</summary>
    public void Turn(int joint, Quaternion turn)
    {
        var above = Skeleton.Parents[joint] is >= 0 and var parent ? InFigure(parent).Rotation : Quaternion.Identity;
        local[joint].Rotation = Quaternion.Normalize(Quaternion.Conjugate(above) * turn * above * local[joint].Rotation);
    }
}
