using Farshot.Game.Publisher;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Shop;

/// <summary>The one way in which offers are taken, wherever they are shown.</summary>
public interface IOffersManager
{
    /// <summary>Raised when somebody has got what an offer gives.</summary>
    event Action<OfferData>? OnOfferExecuted;

    /// <summary>Has the offer paid and gives what it promises. False when nothing was taken and nothing given.</summary>
    Task<bool> TryExecuteOffer(OfferData offer, TransactionPayload payload);

    /// <summary>Gives an offer to a player who has what it asks for, and leaves it to him: a milestone that is reached, not paid.</summary>
    Task<bool> TryExecuteRankedOffer(OfferData offer, TransactionPayload payload);

    /// <summary>The player has taken an offer that there is only once, or has what it would bring.</summary>
    bool GetOfferExecution(OfferData offer);

    /// <summary>A milestone can be reached anew.</summary>
    void ResetOfferExecution(string id);

    /// <summary>Chests may not be sold everywhere.</summary>
    bool IsRestricted(OfferData offer);

    /// <summary>Whether an offer can be paid now; null for one that costs nothing, or that cannot be sold.</summary>
    IPriceStatus? GetPriceStatus(OfferData offer);
}
