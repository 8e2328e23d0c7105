using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Instanced static copies of a model: grass, stones, trees, pillars in the distance.</summary>
public sealed class Scatter : ModelRenderer
{
    public const float Variety = 0.12f; // random difference in brightness and warmth between the copies

    /// <summary>Their placements relative to this object. Must be set before the first frame.</summary>
    public IReadOnlyList<Copy> Copies { get; set; } = [];

    /// <summary>The lowest scenery tier that draws them.</summary>
    public int Tier { get; set; } = 1;

    public readonly record struct Copy(Vector3 At, float Yaw, float Scale);
}
