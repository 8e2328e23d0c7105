using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.Menu.Discovery;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Menu;

public sealed class WaysToEarnTests
{
    [Theory]
    [InlineData(CurrencyType.Money, 0, false, "Duel Store")]
    [InlineData(CurrencyType.Gems, 0, false, "Store")]
    [InlineData(CurrencyType.Gems, 0, true, "Daily tasks Store")]
    [InlineData(CurrencyType.Money, 13, false, "Duel Store Ring Cup")]
    public void Shortage_popup_only_lists_available_sources(CurrencyType currency, int wins, bool hasTasks, string rows)
    {
        using MenuGame menu = new(wins, services => services.Add(new Tasks(hasTasks)));
        var popup = Ask(menu, currency);
        Assert.Equal(rows, string.Join(" ", popup.Sources.Children.Select(static row => row.Find("Title")!.Require<Label>().Text)));
    }

    [Fact]
    public void Source_of_money_closes_the_popup_and_opens_its_page()
    {
        using MenuGame menu = new();
        menu.Do(() => menu.States.SetState(GameState.Store));
        menu.Game.Step(30);
        var popup = Ask(menu, CurrencyType.Money);
        Assert.Same(popup, Ask(menu, CurrencyType.Money)); // never two at once
        menu.Game.Step(30);
        menu.Game.Click(popup.Sources.Children[0].GetInTree<Button>()!.Object);
        menu.StepUntil(() => menu.States.IsMainMenuReady);
        Assert.True(popup.IsDestroyed);
        Assert.NotSame(popup, Ask(menu, CurrencyType.Money));
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Closing_an_event_opened_from_the_shortage_popup_returns_to_the_lobby_and_its_popups()
    {
        GameState? seen = null;
        TaskCompletionSource closed = new();
        using MenuGame menu = new(0, services => services.Add(scope => new GetMoreSource(FeatureId.WorldClash, static () => true, () =>
        {
            seen = scope.Get<GameStateManager>().CurrentState;
            return closed.Task;
        }, IsInLobby: true)));
        menu.Do(() => menu.States.SetState(GameState.Store));
        menu.Game.Step(30);
        var popup = Ask(menu, CurrencyType.Money);
        menu.Game.Step(30);
        menu.Game.Click(popup.Sources.Children[^1].GetInTree<Button>()!.Object);
        menu.StepUntil(() => seen is not null);
        Assert.Equal(GameState.MainMenu, seen);
        menu.Do(() => menu.Get<SchedulerSystem>().Schedule("Test", ScheduleOrder.LowPriority, static () => Task.CompletedTask, GameState.Popup));
        menu.Game.Step(60);
        Assert.True(menu.Get<SchedulerSystem>().HasScheduled("Test")); // it would cover the event
        menu.Do(closed.SetResult);
        menu.StepUntil(() => !menu.Get<SchedulerSystem>().HasScheduled("Test"));
    }

    [Fact]
    public void Feat_draw_costs_money_and_upgrades_one_feat()
    {
        using MenuGame menu = new();
        var feats = menu.Get<IDiscoveryActionsModel>();
        menu.Get<DiscoveryActionsSaveDataManager>().SaveData.AvailableDraws = 1;
        menu.Do(() => menu.Get<InventoryManager>().AddItem(Constants.Currencies.Money, feats.NextUpgradePrice + 7, TransactionPayload.Default));
        menu.Do(() => menu.States.SetState(GameState.DiscoveryActions));
        menu.Game.Step(30);
        var view = menu.Get<UIService>().TryGetScreen<DiscoveryTabView>()!;
        var levels = feats.FeatLevels.Values.Sum();

        for (var tap = 0; tap < 2; tap++) menu.Game.Click(view.UpgradeButton.Object);
        Assert.Equal((levels + 1, 7), (feats.FeatLevels.Values.Sum(), menu.Get<InventoryManager>().MoneyWallet.Balance));
        Assert.Equal((false, true), (view.HasDraws.Active, view.HasNoDraws.Active));
        Assert.Empty(menu.Game.Errors);
    }

    private static GetMorePopupController Ask(MenuGame menu, CurrencyType currency)
    {
        menu.Do(() => menu.Get<GetMorePopupService>().ShowAsync(currency).Forget());
        return menu.Get<UIService>().TryGetScreen<GetMorePopupController>()!;
    }

    private sealed class Tasks(bool isUnlocked) : IDailyTasksManager
    {
        public event Action? OnTasksChanged { add { } remove { } }
        public bool IsUnlocked => isUnlocked;
        public bool HasTaskToClaim => false;
    }
}
