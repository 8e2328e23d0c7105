using Farshot.Engine.Storage;
using Farshot.Game.App.Connection;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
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

    [Theory]
    [InlineData(0, false)]
    [InlineData(100, true)]
    public void Defeat_offer_needs_gems_or_a_video(int gems, bool comes)
    {
        using MenuGame game = new(saves, wins: 6);
        game.Get<Network>().IsReachable = false;
        game.Do(() => game.Get<InventoryManager>().AddItem("Gems", gems, TransactionPayload.Default));
        Lose(game);
        game.Game.Step(60);
        Assert.Equal(comes, Popup(game) is not null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Defeat_offer_leaves_out_a_free_chest_on_cooldown(bool isResting)
    {
        using (MenuGame game = new(saves, wins: 6))
        {
            var end = game.Get<TimeService>().CurrentUtcTime.AddHours(isResting ? 1 : -1);
            game.Do(() => game.Get<OfferProviderStateStore>().Set(game.Get<OfferProviders>().Chest.Offer.Id, new(end)));
            game.Do(() => game.Get<InventoryManager>().AddItem("Gems", 100, TransactionPayload.Default));
            game.Game.Quit();
        }
        using (MenuGame game = new(saves))
        {
            Lose(game);
            game.StepUntil(() => Popup(game) is not null);
            var free = game.Get<OfferProviders>().Chest.Offer;
            Assert.Equal(!isResting, Popup(game)!.Goods.GetAllInTree<WareView>().Any(view => view.Ware.Offer == free));
        }
    }

    [Fact]
    public void Defeat_offer_has_a_cooldown()
    {
        using MenuGame game = new(saves, wins: 6);
        game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SecondsBetweenLoseOffers = 600 });
        foreach (var (minutes, comes) in new[] { (0, true), (9, false), (2, true) })
        {
            game.Game.Clock.Advance(minutes * 60);
            Lose(game);
            game.Game.Step(60);
            Assert.Equal(comes, Popup(game) is not null);
            if (comes) game.Game.Click(Popup(game)!.CloseButton.Object);
            game.Game.Step(60);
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
    public void Defeat_offer_sells_a_chest_or_leads_to_gems(int gems, int left, GameState place)
    {
        using MenuGame game = new(saves, wins: 6);
        game.Do(() => game.Get<InventoryManager>().AddItem("Gems", gems, TransactionPayload.Default));
        Lose(game);
        game.StepUntil(() => Popup(game) is not null);
        game.Game.Step(30);
        game.Game.Click(game.Game.World.GetAll<WareView>()
            .Single(static view => view.Ware.Offer.Id == "chest-silver" && view.Place == Placements.LoseScreen).Object.Find("Price")!);
        game.StepUntil(() => Popup(game) is null);
        game.Game.Step(60);
        Assert.Equal((left, place), (game.Get<InventoryManager>().GemsWallet.Balance, game.States.CurrentState));
        Assert.False(game.Get<SchedulerSystem>().HasScheduled("LoseOfferPopup"));
        Assert.Empty(game.Game.Errors);
    }

    private static void Lose(MenuGame game) => game.Do(() => game.Get<GameplayManager>().AddLose(null, "", GameType.Regular));

    private static LoseOfferPopup? Popup(MenuGame game) => game.Game.World.GetAll<LoseOfferPopup>().SingleOrDefault();
}
