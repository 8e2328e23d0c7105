using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Discovery;

/// <summary>Page of the feats: the discovered ones, and the draws that reveal more. Each visit creates a new view.</summary>
public sealed class DiscoveryTab(
    InventoryManager inventory,
    ActionFeatsHolder feats,
    ActionFeatsModel earnings,
    IDiscoveryActionsModel discovery,
    UIService uiService) : MainMenuElementBase<DiscoveryTabView>(uiService)
{
    protected override string Address => nameof(DiscoveryTabView);
    protected override UILayer Layer => UILayer.Base;

    private IEnumerable<KeyValuePair<ActionFeat, int>> Ordered => discovery.FeatLevels.OrderByDescending(static feat => feat.Value);

    protected override Task HandleAfterShow()
    {
        ConfigureView();
        View!.OnUpgradeRequested += HandleUpgradeRequested;
        return Task.CompletedTask;
    }

    protected override void HandleBeforeHide() => DisposeView();

    private void HandleUpgradeRequested()
    {
        Dictionary<ActionFeat, int> before = new(discovery.FeatLevels);
        if (!discovery.TryUpgradeRandomFeat()) return;
        ConfigureView();
        var drawn = Ordered.Select(static feat => feat.Key).ToList().FindIndex(feat => discovery.FeatLevels[feat] > before.GetValueOrDefault(feat));
        if (drawn >= 0) View!.TurnOver(drawn);
    }

    private void ConfigureView()
    {
        var items = Ordered.Select(feat => CreateDiscoveryItem(feat.Key, feat.Value));
        var price = discovery.NextUpgradePrice;
        View!.Configure([.. items], price, discovery.AvailableDraws, hasEnoughMoney: inventory.MoneyWallet.Balance >= price, discovery.IsComplete);
    }

    private DiscoveryItemDto CreateDiscoveryItem(ActionFeat feat, int level)
    {
        return new(level == 0, level, earnings.GetPrice(feat), feat.NameKey, feat.InstructionKey, feats.Find(feat)?.Icon);
    }
}
