using Farshot.Engine.Storage;
using Farshot.Game.App.Connection;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Chests;
using Farshot.Game.Features.Store;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.Shop.Providers;
using Farshot.Game.Tests.Menu;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class LoseOfferTests : IDisposable
{
    private readonly DataFolder saves = new(Directory.CreateTempSubdirectory("lose-").FullName);

    public void Dispose() => Directory.Delete(saves.Path, recursive: true);

    [Theory]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void Defeat_offer_appears_from_level_five_on(int wins, bool comes)
    {
        using MenuGame game = new(saves, wins);
        Lose(game);
        game.Game.Step(60);
        Assert.Equal(comes, Popup(game) is not null);
    }

    [Fact]
    public void Every_defeat_is_followed_by_the_offer_even_if_nothing_in_it_can_be_paid()
    {
        using MenuGame game = new(saves, wins: 6);
        game.Get<Network>().IsReachable = false;
        for (var defeat = 0; defeat < 3; defeat++)
        {
            Lose(game);
            game.Game.Step(60);
            game.Game.Click(Popup(game)!.CloseButton.Object);
            game.Game.Step(60);
            Assert.Null(Popup(game));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Defeat_offer_locks_a_free_chest_on_cooldown(bool isResting)
    {
        using (MenuGame game = new(saves, wins: 6))
        {
            var end = game.Get<TimeService>().CurrentUtcTime.AddHours(isResting ? 1 : -1);
            game.Do(() => game.Get<OfferProviderStateStore>().Set(game.Get<OfferProviders>().Chest.Offer.Id, new(end)));
            game.Game.Quit();
        }
        using (MenuGame game = new(saves))
        {
            Lose(game);
            game.StepUntil(() => Popup(game) is not null);
            var free = game.Get<OfferProviders>().Chest.Offer;
            Assert.Equal(!isResting, Popup(game)!.Goods.GetAllInTree<WareView>().Single(view => view.Ware.Offer == free).Ware.CanBeTaken);
        }
    }

    [Fact]
    public void Defeat_offer_waits_for_the_lobby_and_expires_with_the_next_match()
    {
        using (MenuGame game = new(saves, wins: 6))
        {
            using var pause = game.Get<SchedulerSystem>().Pause();
            Lose(game);
            game.Game.Quit();
        }
        using (MenuGame game = new(saves))
        {
            game.StepUntil(() => Popup(game) is not null);
            game.Game.Click(Popup(game)!.CloseButton.Object);
            game.StepUntil(() => Popup(game) is null);
            Assert.Equal(GameState.MainMenu, game.States.CurrentState);

            var pause = game.Get<SchedulerSystem>().Pause();
            Lose(game);
            game.Do(game.Get<GameplayManager>().HandleGameStarted);
            pause.Dispose();
            game.Game.Step(60);
            Assert.Null(Popup(game));
            Assert.Empty(game.Game.Errors);
        }
    }

    [Theory]
    [InlineData(100, 0, GameState.MainMenu)]
    [InlineData(99, 99, GameState.Store)]
    [InlineData(100, 100, GameState.MainMenu, false)]
    public void Defeat_offer_sells_a_chest_or_leads_to_gems(int gems, int left, GameState place, bool isOnline = true)
    {
        using MenuGame game = new(saves, wins: 6);
        game.Get<Network>().IsReachable = isOnline;
        game.Do(() => game.Get<InventoryManager>().AddItem("Gems", gems, TransactionPayload.Default));
        Lose(game);
        game.StepUntil(() => Popup(game) is not null);
        game.Game.Step(30);
        game.Game.Click(game.Game.World.GetAll<WareView>()
            .Single(static view => view.Ware.Offer.Id == "chest-silver" && view.Place == Placements.LoseScreen).Price);
        game.StepUntil(() => Popup(game) is null);
        game.Game.Step(60);
        Assert.Equal((left, place), (game.Get<InventoryManager>().GemsWallet.Balance, game.States.CurrentState));
        Assert.False(game.Get<SchedulerSystem>().HasScheduled("LoseOfferPopup"));
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Contents_of_a_chest_are_shown_above_the_offer()
    {
        using MenuGame game = new(saves, wins: 6);
        Lose(game);
        game.StepUntil(() => Popup(game) is not null);
        game.Game.Step(30);
        game.Game.Click(game.Game.World.GetAll<WareView>().First(static view => view is { Info: not null, Place: Placements.LoseScreen }).Info!.Object);
        game.Game.Step(30);
        game.Game.Click(game.Game.World.GetAll<ChestInfoPopup>().Single().CloseButton.Object);
        game.Game.Step(30);
        Assert.Empty(game.Game.World.GetAll<ChestInfoPopup>());
        Assert.NotNull(Popup(game));
    }

    private static void Lose(MenuGame game) => game.Do(() => game.Get<GameplayManager>().AddLose(null, "", GameType.Regular));

    private static LoseOfferPopup? Popup(MenuGame game) => game.Game.World.GetAll<LoseOfferPopup>().SingleOrDefault();
}
