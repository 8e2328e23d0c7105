namespace Farshot.Game.Shop.Providers;

/// <summary>Provider of the present offer for a place in the UI, such as a gift with a cooldown or a daily offer.</summary>
public interface IOfferProvider
{
    /// <summary>Raised when the offer changes, appears or disappears.</summary>
    event Action<IOfferProvider>? OnOfferChanged;

    /// <summary>Null while there is no offer.</summary>
    OfferData? GetOfferData();
}
