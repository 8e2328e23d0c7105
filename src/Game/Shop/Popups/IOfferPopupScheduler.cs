using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Shop.Popups;

/// <summary>Chooses the offers that come by themselves.</summary>
public interface IOfferPopupScheduler
{
    /// <summary>Ends when the player has seen what was chosen for this arrival.</summary>
    Task RunOnLobbyArrival(LobbyEntryType entryType);
}
