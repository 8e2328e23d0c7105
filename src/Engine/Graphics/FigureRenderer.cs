using Farshot.Engine.Animation;

namespace Farshot.Engine.Graphics;

/// <summary>Draws a figure in its pose: several skinned parts that share one skeleton and one palette.</summary>
public sealed class FigureRenderer : ModelRenderer
{
    /// <summary>Whose pose it wears; the one on its own object or above it when nobody says.</summary>
    public Figure? Figure { get; set; }

    protected override void OnEnable()
    {
        Figure ??= Object.GetInParents<Figure>() ?? throw new InvalidOperationException($"{this} needs a figure on its object or above it.");
        base.OnEnable();
    }
}
