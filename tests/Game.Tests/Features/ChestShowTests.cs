using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Engine.Models;
using Farshot.Engine.Storage;
using Farshot.Game.App.Ads;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Chests;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Results;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features;

public class ChestShowTests
{
    private const string Bow = "RamhornBowRare";

    [Fact]
    public void Chest_for_five_wins_opens_in_the_lobby_card_by_card()
    {
        using MenuGame menu = new(wins: 7, static services => services.Add<LevelingCaseManager>());
        var show = WaitFor(menu);
        var gems = menu.Get<InventoryManager>().GemsWallet.Balance;
        var counter = menu.Get<UIService>().TryGetScreen<HeaderBarView>()!.Gems.Find("Text")!.Require<Label>();
        Assert.True(gems >= 5);
        menu.Game.Step(120);
        Assert.Equal("0", counter.Text);
        Assert.Equal((5, 10), (menu.Get<ILevelingCaseManager>().PreviousLvlCase, menu.Get<ILevelingCaseManager>().CurrentLvlCase));
        TakeAll(menu, show);
        Assert.InRange(show.Overview.Object.Children.Count, 3, 5); // money, gems, and three cards that may be equal
        menu.Game.Click(show.CloseButton.Object);
        menu.Game.Step(120);
        Assert.Equal($"{gems}", counter.Text);
        Assert.False(menu.Get<CasesManager>().IsOpening);
        menu.Game.Click(menu.TabOf(GameState.Store));
        menu.Game.Step(60);
        Assert.Equal(["StoreTabView"], menu.Pages);
        Assert.Empty(menu.Game.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Video_doubles_the_money_of_a_chest_once_where_allowed(bool canDouble)
    {
        using MenuGame menu = new();
        var wallet = menu.Get<InventoryManager>().MoneyWallet;
        var before = wallet.Balance;
        menu.Do(() => menu.Get<CasesManager>().TryOpen(menu.Get<CasesManager>().GetCaseConfig("Gold Chest")!,
            [new(Constants.Currencies.Money, 250), new("RamhornBowRare", 1)], new("Test"), static () => { }, canDouble));
        var show = WaitFor(menu);
        var won = wallet.Balance - before;
        TakeAll(menu, show);
        if (!canDouble)
        {
            Assert.Empty(show.Overview.Object.GetAllInTree<DoubleRewardButton>());
            return;
        }
        var button = Assert.Single(show.Overview.Object.GetAllInTree<DoubleRewardButton>()).Object; // equipment cannot be doubled
        string? source = null;
        menu.Get<InventoryManager>().OnStateChanged += change => source = change.Payload.Placement;
        menu.Game.Click(button);
        menu.StepUntil(() => menu.Game.World.GetAll<VideoScreen>().Count == 1);
        menu.Game.Step(200);
        menu.Game.Click(menu.Game.World.GetAll<VideoScreen>().Single().Close);
        menu.Game.Step(60);
        Assert.Equal((2 * won, false, "Test"), (wallet.Balance - before, button.Active, source));
        Assert.Equal($"{2 * won}", button.Parent!.Parent!.Find("Amount")!.Require<Label>().Text);
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Chests_of_two_types_open_directly_after_each_other()
    {
        using MenuGame menu = new();
        menu.Do(() => menu.Get<IRewardsManager>().TryReceive(new ComplexReward([new CaseReward("Silver Chest"), new CaseReward("Gold Chest")]), new("Test")));
        var first = WaitFor(menu);
        TakeAll(menu, first);
        menu.Game.Click(first.CloseButton.Object);
        menu.StepUntil(() => first.IsDestroyed);
        while (menu.Get<UIService>().TryGetScreen<ChestShow>() is not { Content.Active: true })
        {
            Assert.Equal(1, menu.Get<UIService>().TryGetScreen<ChestShow>()?.Curtain.Object.Require<Group>().Alpha);
            menu.Game.Step();
        }
    }

    [Fact]
    public void Cards_are_drawn_in_the_order_of_the_contents()
    {
        using MenuGame menu = new();
        menu.Do(() => menu.Get<IRewardsManager>().TryReceive(new CaseReward("Super Chest"), new("Test")));
        TakeAll(menu, WaitFor(menu));
        menu.Game.Step(60);
        var items = File.ReadLines(menu.Get<DataFolder>().PathOf("events.jsonl")).Select(JObject.Parse)
            .Where(static line => (string?)line["event"] == "cases.tap_get_item").Select(static line => (string?)line["ItemId"]).ToArray();
        Assert.Equal(items[(items.Length / 2)..], items[..(items.Length / 2)]); // drawn, then shown together
    }

    [Fact]
    public void New_cards_count_towards_the_next_star()
    {
        using MenuGame menu = new();
        menu.Do(() => menu.Get<InventoryManager>().AddItem(Bow, 5, TransactionPayload.Default));
        var count = ShowThreeBows(menu);
        var needed = menu.Get<StatService>().GetNeededCardAmount(Bow);
        Assert.Equal($"2/{needed}", count.Text.Text);
        menu.Game.Step(60);
        Assert.Equal($"5/{needed}", count.Text.Text);
    }

    [Fact]
    public void Card_of_an_item_with_all_stars_has_a_full_bar()
    {
        using MenuGame menu = new();
        menu.Do(() =>
        {
            menu.Get<InventoryManager>().AddItem(Bow, 10_000, TransactionPayload.Default);
            menu.Get<InventoryManager>().GemsWallet.Set(1_000_000);
            while (menu.Get<RankUpService>().TryRankUp(Bow)) { }
        });
        var count = ShowThreeBows(menu);
        Assert.Equal((1f, true), (count.Fill.FillAmount, count.Max.Active));
    }

    private static CardCount ShowThreeBows(MenuGame menu)
    {
        menu.Do(() => menu.Get<RewardPresentation>().Show([new(Bow, 3)]).Forget());
        menu.StepUntil(() => menu.Game.World.GetAll<RewardScreenView>() is [var view] && view.Cards.GetInTree<CardCount>() is not null);
        return menu.Game.World.GetAll<RewardScreenView>().Single().Cards.GetInTree<CardCount>()!;
    }

    [Theory]
    [InlineData("Super", true)]
    [InlineData("hall", false)]
    public void Chest_gives_its_cards_even_if_its_model_is_missing(string missing, bool isAnotherSeen)
    {
        using MenuGame menu = new();
        menu.Game.Host.Assets.Add(new AssetLoader<Model>(name => name.Contains(missing)
            ? throw new IOException("lost") : ModelImporter.Load(AssetFolder.PathOf(name))));
        menu.Do(() => menu.Get<IRewardsManager>().TryReceive(new CaseReward("Super Chest"), new("Test")));
        var show = WaitFor(menu);
        Assert.Equal(isAnotherSeen, show.Stage is not null);
        TakeAll(menu, show);
        Assert.InRange(show.Overview.Object.Children.Count, 2, 5);
        menu.Game.Click(show.CloseButton.Object);
        menu.Game.Step(60);
        Assert.False(menu.Get<CasesManager>().IsOpening);
    }

    private static void TakeAll(MenuGame menu, ChestShow show)
    {
        for (var cards = int.Parse(show.Count.Text); cards > 0; cards--)
        {
            if (cards % 2 == 0) menu.Game.Host.Keyboard.Press(Key.Escape);
            else menu.Game.Click(show.NextCardButton.Object);
            menu.Game.Step(60);
            Assert.Equal($"{cards - 1}", show.Count.Text);
        }
        menu.Game.Click(show.NextCardButton.Object);
        menu.Game.Step(60);
    }

    private static ChestShow WaitFor(MenuGame menu)
    {
        menu.StepUntil(() => menu.Get<UIService>().TryGetScreen<ChestShow>() is { } show && show.Count.Text.Length > 0);
        menu.Game.Step(60);
        return menu.Get<UIService>().TryGetScreen<ChestShow>()!;
    }
}
