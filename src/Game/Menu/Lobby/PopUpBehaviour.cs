using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Modes;
using Farshot.Game.Shop.Popups;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Lets the offers come that want to be seen when the player arrives in the lobby.</summary>
public sealed class PopUpBehaviour(OfferPopupScheduler offers, GameStateManager states, IFtueLocks ftueLocks)
{
    /// <summary>Raised when the offers of an arrival are done with, also when there were none or one failed.</summary>
    public event Action? OnCompleted;

    public async Task RunBehaviour()
    {
        try
        {
            if (!ftueLocks.IsStoreLocked) await offers.RunOnLobbyArrival(states.ResolveLobbyEntryType());
        }
        finally { OnCompleted.Raise(this); }
    }
}
