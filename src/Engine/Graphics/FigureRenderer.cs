using Farshot.Engine.Animation;

namespace Farshot.Engine.Graphics;

/// <summary>Skinned mesh renderer of a figure: several parts with one skeleton and one palette.</summary>
public sealed class FigureRenderer : ModelRenderer
{
    /// <summary>The figure with the pose; by default the one on this object or its parents.</summary>
    public Figure? Figure { get; set; }

    protected override void OnEnable()
    {
        Figure ??= Object.GetInParents<Figure>() ?? throw new InvalidOperationException($"{this} needs a figure on its object or above it.");
        base.OnEnable();
    }
}
