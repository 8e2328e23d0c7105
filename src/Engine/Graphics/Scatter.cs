using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Many copies of a model that stand still: grass, stones, trees, pillars in the distance.</summary>
public sealed class Scatter : ModelRenderer
{
    public const float Variety = 0.12f; // how much the copies differ in brightness and warmth: no two stones are alike

    /// <summary>Where they stand on the scatter's object. Set before it is first drawn.</summary>
    public IReadOnlyList<Copy> Copies { get; set; } = [];

    /// <summary>Drawn from this scenery tier on.</summary>
    public int Tier { get; set; } = 1;

    public readonly record struct Copy(Vector3 At, float Yaw, float Scale);
}
