namespace Farshot.Game.Shop.Popups;

/// <summary>Knows when an offer should come by itself.</summary>
public interface IOfferPopupSource
{
    /// <summary>What is due at an arrival in the lobby.</summary>
    IEnumerable<QueueEntry> EnqueueOnLobbyArrival(EntryContext arrival);
}
