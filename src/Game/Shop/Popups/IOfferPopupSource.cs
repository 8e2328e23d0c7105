namespace Farshot.Game.Shop.Popups;

/// <summary>Source of automatic offer popups.</summary>
public interface IOfferPopupSource
{
    /// <summary>Returns the offers that are due at an arrival in the lobby.</summary>
    IEnumerable<QueueEntry> EnqueueOnLobbyArrival(EntryContext arrival);
}
