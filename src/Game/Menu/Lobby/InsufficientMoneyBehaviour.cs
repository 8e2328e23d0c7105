using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Can offer money for a video to somebody who has too little. Nobody has so far: the place keeps showing what stands there
/// otherwise.
/// </summary>
public sealed class InsufficientMoneyBehaviour(IAdvertisementsManager advertisements, InventoryManager inventory, IRewardsManager rewards,
    EconomyManager economy) : ILobbyTabBehaviour
{
    private InsufficientMoneySubView? subView;

    public Task ConfigureAsync(LobbyTabView view)
    {
        subView = view.InsufficientMoney;
        subView.MoneyAmount = economy.GetRvSoftCurrencyAmount();
        subView.SetState(hasEnough: true);
        subView.OnMainButtonClicked += HandleMainButtonClicked;
        inventory.MoneyWallet.BalanceChanged += HandleMoneyChanged;
        return Task.CompletedTask;
    }

    public void Stop()
    {
        inventory.MoneyWallet.BalanceChanged -= HandleMoneyChanged;
        if (subView is not null) subView.OnMainButtonClicked -= HandleMainButtonClicked;
        subView = null;
    }

    private void HandleMoneyChanged(ItemChange change) => subView?.SetState(hasEnough: true);

    private void HandleMainButtonClicked(int amount) => Earn(amount).Forget();

    private async Task Earn(int amount)
    {
        if (await advertisements.ShowRewarded(Constants.AdPlacements.MenuGiftMoney))
            await rewards.TryReceive(new ItemReward(Constants.Currencies.Money, amount), new(Placements.MainMenu));
    }
}
