using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Shop.Prices;

/// <summary>What its owner costs: the stage of a tourney, for example.</summary>
public sealed class PriceAttribute : ValueAttribute<IPrice?>
{
    public PriceAttribute() { }

    public PriceAttribute(IPrice price) => Value = price;

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is PriceAttribute other && other.Value != Value) Store(other.Value);
    }
}
