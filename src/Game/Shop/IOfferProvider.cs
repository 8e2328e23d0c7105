namespace Farshot.Game.Shop;

/// <summary>Has an offer from time to time: a free gift that comes again after some hours, a chest of the day.</summary>
public interface IOfferProvider
{
    event Action<IOfferProvider>? OnOfferChanged;
    bool HasOffer { get; }
}
