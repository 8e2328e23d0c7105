using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Shop;

// Attributes of offers only.

public sealed class OfferSpriteAttribute : SpriteAttribute
{
    public OfferSpriteAttribute() { }

    public OfferSpriteAttribute(Picture picture) : base(picture) { }
}

/// <summary>The end of an offer, or of its cooldown, in UTC.</summary>
public sealed class OfferExpirationTimeAttribute : ValueAttribute<DateTime>
{
    public OfferExpirationTimeAttribute() { }

    public OfferExpirationTimeAttribute(DateTime time) => Value = time;

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is OfferExpirationTimeAttribute other) Store(other.Value);
    }
}

/// <summary>Marks an offer as new until the game ends.</summary>
public sealed class NewEffectAttribute : AttributeKind;

/// <summary>How often the offer can still be taken today, with the daily maximum.</summary>
public sealed class ChargesLeftAttribute : IntAttribute
{
    public ChargesLeftAttribute() { }

    public ChargesLeftAttribute(int left, int most) : base(left, 0, most) { }
}
