using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Chests;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Features;

public class ChestShowTests
{
    [Fact]
    public void Five_wins_open_a_chest_in_the_lobby_which_gives_its_cards_one_by_one()
    {
        using MenuGame menu = new(wins: 5, static services => services.Add<LevelingCaseManager>());
        var show = Open(menu);
        Assert.True(menu.Get<InventoryManager>().GemsWallet.Balance >= 5);
        Assert.Equal((5, 10), (menu.Get<ILevelingCases>().PreviousLvlCase, menu.Get<ILevelingCases>().CurrentLvlCase));
        var cards = int.Parse(show.Count.Text);
        Assert.InRange(cards, 3, 5); // money, gems, and three cards that may be alike
        for (; cards > 0; cards--)
        {
            menu.Game.Click(show.NextCardButton.Object);
            menu.Game.Step(60);
            Assert.Equal($"{cards - 1}", show.Count.Text);
        }
        menu.Game.Click(show.NextCardButton.Object);
        menu.Game.Step(60);
        Assert.InRange(show.Cards.Children.Count, 3, 5);
        menu.Game.Click(show.CloseButton.Object);
        menu.Game.Step(60);
        Assert.False(menu.Get<CasesManager>().IsOpening);
        menu.Game.Click(menu.TabOf(GameState.Store));
        menu.Game.Step(60);
        Assert.Equal(["StoreTabView"], menu.Pages);
        Assert.Empty(menu.Game.Errors);
    }

    private static ChestShow Open(MenuGame menu)
    {
        menu.StepUntil(() => menu.Get<UIService>().TryGetScreen<ChestShow>() is { } show && show.Count.Text.Length > 0);
        menu.Game.Step(60);
        return menu.Get<UIService>().TryGetScreen<ChestShow>()!;
    }
}
