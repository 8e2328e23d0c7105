using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Leagues.Config;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Tests.Menu;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class OfferPopupTests : IDisposable
{
    private const string Starter = "105fcff1-e6f0-4ddc-8656-db649629194c";
    private const string Epic = "90ae7e27-d4b5-4268-bf67-115d1dc009cb";

    private readonly DataFolder saves = new(Directory.CreateTempSubdirectory("offers-").FullName);
    private readonly Audience audience = new();

    public void Dispose() => Directory.Delete(saves.Path, recursive: true);

    private MenuGame Enter()
    {
        MenuGame game = new(saves, wins: 0, services => services.Add(audience));
        game.Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with
        {
            PriorityOrder = [Category.WinMilestone],
            DisplayCap = 1,
            InitialOfferIds = [],
        });
        game.Get<RemoteConfigsManager>().Change<LeaguesRemoteConfig>(static config => config with { UnlockLevel = 1000 }); // no prize of a league comes between
        return game;
    }

    private static void Win(MenuGame game, int wins) => game.Do(() =>
    {
        for (; wins > 0; wins--) game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
    });

    private string Arrive(MenuGame game, LobbyEntryType how = LobbyEntryType.MatchReturn)
    {
        audience.Seen.Clear();
        game.Game.Play(() => game.Get<OfferPopupScheduler>().RunOnLobbyArrival(how));
        return string.Join(" ", audience.Seen);
    }

    [Fact]
    public void Milestone_offers_appear_once_and_one_at_a_time()
    {
        using (var game = Enter())
        {
            Win(game, 2);
            Assert.Equal("", Arrive(game));
            Win(game, 4); // two milestones at once
            Assert.Equal("", Arrive(game, LobbyEntryType.TabSwitchReturn)); // no offer after a mere change of tabs
            game.Do(() => game.Get<SchedulerSystem>().Schedule("LoseOfferPopup", ScheduleOrder.HighPriority, static () => Wait.Seconds(1), GameState.Popup));
            Assert.Equal(Starter, Arrive(game)); // although it costs more than the player has earned
            Assert.Contains(game.Game.Lines, static line => line.EndsWith($"[OfferPopupScheduler] displayed WinMilestone:{Starter} (count=1 lastGames=6)"));
            game.Game.Quit();
        }
        using (var game = Enter())
        {
            Assert.Equal(Epic, Arrive(game, LobbyEntryType.Launch));
            Assert.Equal("", Arrive(game));
        }
    }

    [Fact]
    public void Offer_pops_up_no_more_often_than_it_may_and_pauses_for_some_matches()
    {
        using var game = Enter();
        game.Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with
        {
            GlobalWinThresholds = [.. Enumerable.Range(1, 8).Select(static wins => new PopUpOffersRemoteConfig.MilestoneEntry(Starter, wins))],
            RetriggerOverrides = new Dictionary<string, PopUpOffersRemoteConfig.RetriggerOverride> { [Starter] = new(Active: true, Count: 2, Threshold: 3) },
        });
        List<string> seen = [];
        for (var win = 0; win < 8; win++)
        {
            Win(game, 1);
            seen.Add(Arrive(game));
        }
        Assert.Equal([Starter, "", "", Starter, "", "", "", ""], seen);
    }

    [Fact]
    public void Offer_that_waited_while_the_player_fought_the_next_duel_comes_alone()
    {
        using var game = Enter();
        Win(game, 6);
        var popups = game.Get<OfferPopupScheduler>();
        game.Game.Play(async () =>
        {
            var first = popups.RunOnLobbyArrival(LobbyEntryType.MatchReturn);
            await popups.RunOnLobbyArrival(LobbyEntryType.MatchReturn);
            await first;
        });
        Assert.Equal([Starter], audience.Seen);
        Assert.Equal(Epic, Arrive(game));
    }

    [Fact]
    public void Offer_that_could_not_be_shown_is_repeated_and_a_bought_one_is_not()
    {
        using var game = Enter();
        Win(game, 6);
        audience.IsAway = true;
        Assert.Equal("", Arrive(game));
        audience.IsAway = false;
        game.Get<ExecutedOffers>().SaveData[Starter] = true;
        Assert.Equal(Epic, Arrive(game));
        Assert.Equal("", Arrive(game));
    }

    [Fact]
    public void Offer_bought_while_its_popup_waits_is_not_shown()
    {
        using var game = Enter();
        Win(game, 3);
        game.Do(() => game.Get<SchedulerSystem>().Schedule("LoseOfferPopup", ScheduleOrder.HighPriority, async () =>
        {
            await Wait.Seconds(1);
            game.Get<ExecutedOffers>().SaveData[Starter] = true;
        }, GameState.Popup));
        Assert.Equal("", Arrive(game));
    }

    [Fact]
    public void Offer_with_nothing_but_cards_of_maxed_items_is_not_advertised_and_still_delivered()
    {
        const string Costume = "costume-winter";
        using var game = Enter();
        game.Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with { GlobalWinThresholds = [new(Costume, 1), new(Epic, 2)] });
        var (inventory, costume) = (game.Get<InventoryManager>(), game.Get<OffersConfig>().GetOfferByID(Costume)!);
        game.Do(() =>
        {
            inventory.AddItem(Constants.Currencies.Gems, 900, TransactionPayload.Default);
            foreach (var item in costume.Rewards.OfType<ItemReward>().Select(static item => item.ItemId).Append("GalewingBow_Epic"))
            {
                inventory.AddItem(item, 1, TransactionPayload.Default);
                while (!inventory.IsItemOnMaxStars(item)) inventory.IncrementStars(item);
            }
        });
        Win(game, 2);
        Assert.Equal(Epic, Arrive(game)); // it also contains a chest
        game.Game.Play(async () => Assert.True(await game.Get<OffersManager>().TryExecuteOffer(costume, TransactionPayload.Default)));
    }

    [Fact]
    public void Return_from_a_match_brings_an_offer_although_the_league_moves_first()
    {
        using var game = Enter();
        game.Get<RemoteConfigsManager>().Change<LeaguesRemoteConfig>(static config => config with { UnlockLevel = 1 });
        game.Do(() => game.Get<LeaguesExperienceManager>().AddTemporaryExp(10));
        Win(game, 3);
        game.Do(() => game.States.PushState(GameState.Match));
        game.Game.Step(60);
        game.Do(() => game.States.SetState(GameState.MainMenu));
        game.StepUntil(() => audience.Seen.Count > 0);
        Assert.Equal(Starter, audience.Seen.Single());
    }

    [Fact]
    public void Milestone_without_an_offer_is_ignored_even_in_a_saved_queue()
    {
        using var game = Enter();
        game.Do(() => game.Get<OfferPopupSchedulerState>().QueueOf(Category.WinMilestone).Add(new(null!, Category.WinMilestone, 1)));
        game.Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with { GlobalWinThresholds = [new(null!, 1), new(Epic, 2)] });
        Win(game, 2);
        Assert.Equal(Epic, Arrive(game));
        Assert.Single(game.Get<OfferPopupSchedulerState>().SaveData.FiredPairs[Category.WinMilestone]);
    }

    [Fact]
    public void Same_offer_may_wait_in_two_queues()
    {
        using var game = Enter();
        game.Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with { InitialOfferIds = [Starter] });
        Win(game, 3);
        Arrive(game, LobbyEntryType.TabSwitchReturn);
        Assert.All([Category.WinMilestone, Category.InitialOffer], category => Assert.True(game.Get<OfferPopupSchedulerState>().IsQueued(Starter, category)));
    }

    private sealed class Audience : IOfferPresenter
    {
        public List<string> Seen { get; } = [];
        public bool IsAway { get; set; }

        public Task<bool> Show(OfferData offer)
        {
            if (!IsAway) Seen.Add(offer.Id);
            return Task.FromResult(!IsAway);
        }
    }
}
