namespace Farshot.Game.Shop.Providers;

/// <summary>Knows which offer a place shows now: a gift that comes again after some hours, a bargain of the day.</summary>
public interface IOfferProvider
{
    /// <summary>Raised when there is another offer, or when one has come or gone.</summary>
    event Action<IOfferProvider>? OnOfferChanged;

    /// <summary>Null while there is none.</summary>
    OfferData? GetOfferData();
}
