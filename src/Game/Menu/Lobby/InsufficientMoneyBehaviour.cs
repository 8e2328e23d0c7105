using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Controller of the lobby's money panel, which pays money for a rewarded video. Every player counts as having enough money, so the
/// panel gives way to the offers.
/// </summary>
public sealed class InsufficientMoneyBehaviour(IAdvertisementsManager advertisements, InventoryManager inventory) : ILobbyTabBehaviour
{
    private InsufficientMoneySubView? panel;

    public Task ConfigureAsync(LobbyTabView view)
    {
        panel = view.InsufficientMoney;
        Show();
        panel.OnMainButtonClicked += HandleMainButtonClicked;
        inventory.MoneyWallet.BalanceChanged += HandleMoneyChanged;
        return Task.CompletedTask;
    }

    public void Stop()
    {
        inventory.MoneyWallet.BalanceChanged -= HandleMoneyChanged;
        panel?.OnMainButtonClicked -= HandleMainButtonClicked;
        panel = null;
    }

    private void Show() => panel.Live?.SetState(isHidden: true);

    private void HandleMoneyChanged(ItemChange change) => Show();

    private void HandleMainButtonClicked(int amount) => PlayVideo(amount).Forget();

    private async Task PlayVideo(int amount)
    {
        if (await advertisements.ShowRewarded(Constants.AdPlacements.MenuGiftMoney))
            inventory.AddItem(Constants.Currencies.Money, amount, TransactionPayload.Default);
    }
}
