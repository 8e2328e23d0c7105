using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Modes;
using Farshot.Game.Shop.Popups;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Shows the scheduled offer popups when the player enters the lobby.</summary>
public sealed class PopUpBehaviour(OfferPopupScheduler offers, IFtueLocks ftueLocks)
{
    /// <summary>Raised after the offers of an arrival, even if there were none.</summary>
    public event Action? OnCompleted;

    public async Task RunBehaviour(LobbyEntryType entryType)
    {
        if (!ftueLocks.IsStoreLocked) await offers.RunOnLobbyArrival(entryType);
        OnCompleted.Raise(this);
    }
}
