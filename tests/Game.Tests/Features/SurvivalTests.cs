using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.Headshot.Screens;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Features.Survival.Screens;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Modes;
using Farshot.Game.Tests.Items;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class SurvivalTests : IDisposable
{
    private readonly FakeSurvival matches = new();
    private readonly ReturningPlayer player = new();
    private MenuGame menu;

    public SurvivalTests() => menu = Open(null, wins: 35);

    public void Dispose()
    {
        menu.Dispose();
        player.Dispose();
    }

    private SurvivalEventLifecycleController Controller => menu.Get<SurvivalEventLifecycleController>();
    private SurvivalEnergyManager Energy => menu.Get<SurvivalEnergyManager>();
    private InventoryManager Inventory => menu.Get<InventoryManager>();

    [Fact]
    public void Fighters_on_the_pillars_keep_their_shape_when_the_window_changes()
    {
        var scenery = Join().Object.GetInTree<PillarScenery>()!.Object.Require<Image>();
        menu.StepUntil(() => scenery.Picture is not null);
        foreach (var (width, height) in new[] { (1920, 1080), (540, 960) })
        {
            menu.Game.Host.Canvas.Resize(width, height);
            menu.Game.Step(3);
            Assert.Equal(width / (float)height, scenery.Picture!.Width / scenery.Picture.Height, 0.01f);
        }
    }

    [Fact]
    public void Page_that_is_closed_and_opened_again_while_its_fighters_load_shows_each_once()
    {
        using MenuGame lesson = new(wins: 35);
        var screens = lesson.Get<UiManager>();
        foreach (var isShown in new[] { true, false, true })
        {
            lesson.Do(() =>
            {
                if (isShown) screens.ShowUiElement<SurvivalLessonScreen>();
                else screens.HideUiElement(screens.Latest);
            });
            lesson.Game.Step(2);
        }
        lesson.Game.Step(60);
        var pillars = lesson.Game.World.Persistent.Children.Single(static place => place.Name == "Pillars");
        Assert.Equal(3, pillars.Children.Count(static child => child.Get<CharacterRenderingComponents>() is not null));
    }

    [Fact]
    public void Survival_invitation_leads_to_a_match_trophies_and_keys()
    {
        var lobby = Join();
        Assert.Equal((EventState.Active, 8), (Controller.State, Energy.Energy));
        matches.Open = static () => Task.FromResult(false);
        menu.Game.Click(lobby.StartButton.Object);
        Assert.Equal((8, 1), (Energy.Energy, matches.Started)); // refunded
        matches.Open = static () => Task.FromResult(true);
        menu.Game.Click(lobby.StartButton.Object);
        menu.Game.Step(30);
        Assert.Equal((4, 2), (Energy.Energy, matches.Started));
        Assert.Null(menu.Get<UiManager>().GetUiElement<SurvivalLobbyScreen>());

        menu.Do(() => Inventory.SurvivalTrophyWallet.Add(2740, new("test")));
        menu.Game.Click(menu.TabOf(GameState.MainMenu));
        menu.Do(Controller.CheckState); // as after a match
        lobby = Screen<SurvivalLobbyScreen>();
        Assert.Equal(("RankedTabView", SurvivalFlow.Leaderboard), (Assert.Single(menu.Pages), lobby.Tabs.TabIndex));
        menu.Do(() => lobby.ForceTab(SurvivalFlow.Match));
        Pass(TimeSpan.FromDays(30)); // other rounds have passed in the meantime
        Assert.Equal((EventState.CompleteRequired, SurvivalFlow.Leaderboard), (Controller.State, lobby.Tabs.TabIndex));
        var keys = menu.Get<SurvivalScoreManager>().OwnPrize;
        menu.Game.Click(lobby.Table.ClaimButton.Object);
        menu.Game.Click(lobby.Table.ClaimButton.Object);
        Assert.Equal(keys, Inventory.SurvivalKeysWallet.Balance);
        Assert.True(keys >= 1200);
        menu.StepUntil(() => Reports().Any());
        var report = Reports().Single();
        Assert.Equal(("CompleteRequired", "35"), ((string?)report["EventState"], (string?)report["LevelNumber"]));
        Assert.Equal(("False", $"{keys}"), ((string?)report["IsCalendar"], (string?)report["CurrentPrize"]));
        Assert.Empty(menu.Game.Errors);

        IEnumerable<JObject> Reports() => File.ReadLines(menu.Get<DataFolder>().PathOf("events.jsonl")).Select(JObject.Parse)
            .Where(static line => (string?)line["event"] == "srv.lb_claim");
    }

    [Fact]
    public void Match_whose_scene_fails_costs_no_energy()
    {
        var lobby = Join();
        matches.Open = static () => throw new IOException("no pillars");
        menu.Game.Click(lobby.StartButton.Object);
        Assert.Equal((8, 1), (Energy.Energy, matches.Started));
        Assert.Single(menu.Game.Errors);
    }

    [Fact]
    public void Leaderboard_left_open_shows_the_final_place()
    {
        var lobby = Join();
        menu.Do(() =>
        {
            Inventory.SurvivalTrophyWallet.Add(900, new("test"));
            lobby.ForceTab(SurvivalFlow.Leaderboard);
        });
        menu.Game.Step(300);
        var before = Place();
        Pass(TimeSpan.FromDays(30));
        Assert.Equal($"{menu.Get<SurvivalScoreManager>().GetPlayerPlace()}", Place());
        Assert.NotEqual(before, Place());

        string Place() => lobby.Table.Rows.Object.Children[^1].Require<PersonRow>().Medal.Number.Text;
    }

    [Theory]
    [InlineData(SurvivalFlow.Leaderboard)]
    [InlineData(SurvivalFlow.Shop)]
    public void Round_that_ends_while_the_game_is_closed_pays_the_place_at_the_next_start(int lastTab)
    {
        menu.Dispose();
        menu = Open(player.Saves, wins: 35);
        Join();
        menu.Do(() =>
        {
            Inventory.SurvivalTrophyWallet.Add(2200, new("test"));
            menu.Get<SurvivalSaveDataManager>().SaveData.PreviousEventStartTimestamp -= (long)TimeSpan.FromDays(30).TotalSeconds;
            menu.Get<SurvivalSaveDataManager>().Save();
        });
        menu.Game.Quit();
        menu.Dispose();

        menu = Open(player.Saves, wins: 0);
        var lobby = Screen<SurvivalLobbyScreen>(); // shown automatically
        menu.Game.Step(60);
        Assert.Equal((EventState.CompleteRequired, SurvivalFlow.Leaderboard), (Controller.State, lobby.Tabs.TabIndex));
        Assert.InRange(menu.Get<SurvivalScoreManager>().GetPlayerPlace(), 4, SurvivalScoreManager.LastPaidPlace);
        var prize = menu.Get<SurvivalScoreManager>().OwnPrize;
        menu.Do(() => lobby.ForceTab(lastTab));
        menu.Game.Step(30);
        menu.Game.Click(lobby.ExitButton.Object); // claims it, too
        menu.Game.Click(lobby.ExitButton.Object);
        Assert.Equal(prize, Inventory.SurvivalKeysWallet.Balance);
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Prize_is_not_claimed_by_a_look_into_the_shop_before_the_final_places_were_shown()
    {
        var lobby = Join();
        menu.Do(() => Inventory.SurvivalTrophyWallet.Add(2200, new("test")));
        menu.Game.Click(lobby.ExitButton.Object);
        Pass(TimeSpan.FromDays(6));
        menu.Game.Click(menu.Game.World.GetAll<SurvivalCard>().Single().ShopButton.Object);
        menu.Game.Step(40);
        menu.Game.Click(lobby.ExitButton.Object);
        Assert.Equal((EventState.CompleteRequired, 0), (Controller.State, Inventory.SurvivalKeysWallet.Balance));
    }

    [Fact]
    public void Missed_invitation_is_available_behind_the_event_card()
    {
        using var busy = menu.Get<SchedulerSystem>().Pause();
        menu.Game.Clock.Advance(5);
        menu.Game.Step(30);
        menu.Game.Click(menu.TabOf(GameState.Ranked));
        menu.Game.Step(60);
        Assert.Equal(EventState.StartRequired, Controller.State);
        menu.Game.Click(menu.Game.World.GetAll<SurvivalCard>().Single().Object);
        var lobby = Join();
        Assert.Equal((EventState.Active, true), (Controller.State, lobby.StartLook.IsUsable));
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Round_that_is_joined_in_its_first_second_is_not_over()
    {
        menu.Do(Join().Close);
        Pass(TimeSpan.FromDays(6)); // the first round is over, and the pause runs
        menu.Game.Click(menu.Game.World.GetAll<SurvivalCard>().Single().Object);
        menu.Game.Step(40);
        menu.Game.Click(Screen<SurvivalLobbyScreen>().Table.ClaimButton.Object);
        menu.Game.Step(60);
        Assert.Equal(EventState.Inactive, Controller.State);
        menu.Do(() =>
        {
            menu.Game.Clock.Advance(Controller.TimeToNextRound.TotalSeconds);
            menu.Get<SurvivalFlow>().Enter().Forget();
        });
        Assert.Equal(EventState.Active, Controller.State);
    }

    [Fact]
    public void Invitation_left_open_until_the_round_is_over_leads_to_the_final_places()
    {
        menu.Get<SurvivalSaveDataManager>().SaveData.TutorialShown = true;
        var invitation = Screen<SurvivalLessonScreen>();
        Pass(TimeSpan.FromDays(6));
        menu.Do(invitation.Close);
        Assert.Equal(SurvivalFlow.Leaderboard, Screen<SurvivalLobbyScreen>().Tabs.TabIndex);
    }

    [Fact]
    public void Round_that_begins_at_the_cups_invites_the_player_in_the_lobby()
    {
        menu.Game.Click(menu.TabOf(GameState.Ranked));
        menu.Game.Step(60);
        menu.Game.Clock.Advance(5);
        Join();
        Assert.Equal(EventState.Active, Controller.State);
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Invitation_comes_after_those_to_other_events()
    {
        using MenuGame busy = new(null, wins: 40, hasEvents: true);
        busy.StepUntil(() => busy.Get<UiManager>().GetUiElement<WorldClashTutorialView>() is not null);
        busy.Game.Clock.Advance(10);
        busy.Game.Step(60);
        busy.Do(busy.Get<UiManager>().GetUiElement<WorldClashTutorialView>()!.Close);
        busy.StepUntil(() => busy.Get<UiManager>().GetUiElement<WorldClashTeamSelectionView>() is not null);
        busy.Do(busy.Get<UiManager>().GetUiElement<WorldClashTeamSelectionView>()!.Close);
        busy.StepUntil(() => busy.Get<UiManager>().GetUiElement<HeadshotLessonScreen>() is not null);
        Assert.True(busy.Get<SchedulerSystem>().HasScheduled("SurvivalStart_TutorialScreen"));
    }

    [Fact]
    public void Event_card_is_shown_to_everyone_while_the_event_is_switched_on()
    {
        menu.Dispose();
        menu = Open(null, wins: 13);
        foreach (var isOn in new[] { true, false, true })
        {
            menu.Get<RemoteConfigsManager>().Change<SurvivalRemoteConfig>(config => config with { IsEnabled = isOn });
            menu.Game.Click(menu.TabOf(GameState.Ranked));
            menu.Game.Step(60);
            Assert.Equal(isOn, menu.Game.World.GetAll<SurvivalCard>().Any(static card => card.Object.IsActiveInTree));
            Assert.True(menu.Game.World.GetAll<RingCard>().Single().Object.IsActiveInTree); // the list stays, also with a single tourney
            menu.Game.Click(menu.TabOf(GameState.MainMenu));
            menu.Game.Step(60);
        }
    }

    [Fact]
    public void Cups_can_be_visited_while_the_event_is_switched_off()
    {
        using MenuGame other = new(wins: 35);
        other.Get<RemoteConfigsManager>().Change<SurvivalRemoteConfig>(static config => config with { IsEnabled = false, UnlockWinsCount = 35 });
        other.Do(other.States.TriggerMainMenuEntered);
        other.Game.Clock.Advance(3600); // a round would be running
        other.Game.Click(other.TabOf(GameState.Ranked));
        other.Game.Step(60);
        Assert.Equal(GameState.Ranked, other.States.CurrentState);
    }

    [Fact]
    public void Prizes_claimed_at_the_event_card_are_not_announced_again()
    {
        menu.Do(Join().Close);
        menu.Game.Step(60);
        using (menu.Get<SchedulerSystem>().Pause())
        {
            Pass(TimeSpan.FromDays(30));
            menu.Game.Click(menu.Game.World.GetAll<SurvivalCard>().Single().Object);
            menu.Game.Step(40);
            menu.Game.Click(Screen<SurvivalLobbyScreen>().Table.ClaimButton.Object);
            menu.Game.Step(60);
            while (!Controller.IsStartRequired) Pass(TimeSpan.FromHours(1));
        }
        menu.Game.Click(menu.TabOf(GameState.MainMenu));
        Screen<SurvivalLessonScreen>(); // the next round's invitation
        Assert.Null(menu.Get<UiManager>().GetUiElement<SurvivalLobbyScreen>());
    }

    [Fact]
    public void Event_card_also_opens_the_shop_and_the_help_page()
    {
        menu.Do(Join().Close);
        menu.Game.Step(60);
        menu.Get<RemoteConfigsManager>().ChangeVariant<SurvivalShopOfferConfigStorage, SurvivalShopOfferConfig>(static config => config with { Setups = [] });
        var card = menu.Game.World.GetAll<SurvivalCard>().Single();
        menu.Game.Click(card.InfoButton.Object);
        menu.Game.Step(40);
        Assert.Null(menu.Get<UiManager>().GetUiElement<SurvivalLobbyScreen>());
        menu.Do(Screen<SurvivalLessonScreen>().Close);
        menu.Game.Step(40);
        menu.Game.Click(card.ShopButton.Object);
        menu.Game.Step(40);
        var lobby = Screen<SurvivalLobbyScreen>();
        Assert.Equal((SurvivalFlow.Shop, "New offers are coming soon"), (lobby.Tabs.TabIndex, lobby.Shop.Offer.Title.Text));
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Lobby_works_after_any_screen_is_closed()
    {
        var flow = menu.Get<SurvivalFlow>();
        Join();
        menu.Do(() => menu.Get<UiManager>().HideAllUiElements(typeof(SurvivalLobbyScreen)));
        menu.Game.Click(menu.TabOf(GameState.MainMenu));
        menu.Game.Step(60);
        menu.TakeAway(
            (() => flow.OpenTab(SurvivalFlow.Shop), typeof(SurvivalLobbyScreen)), (flow.ShowLesson, typeof(SurvivalLessonScreen)),
            (() => flow.OpenTab(SurvivalFlow.Match), typeof(SurvivalLobbyScreen)), (() => flow.OpenTab(SurvivalFlow.Leaderboard), typeof(SurvivalLobbyScreen)));
    }

    [Fact]
    public void Served_prizes_and_limits_of_any_length_can_be_played()
    {
        var (configs, rules) = (menu.Get<RemoteConfigsManager>(), menu.Get<ISurvivalRules>());
        configs.ChangeVariant<SurvivalMetaSettingsConfigStorage, SurvivalMetaSettingsConfig>(
            static config => config with { LbResultKeysPrizes = [60, 50, 40, 30, 20, 10], MatchResultKeyPrizes = [], MatchResultPointsPrizes = [] });
        configs.ChangeVariant<SurvivalEnemyHpConfigStorage, ISurvivalRules.HealthProjectileSetup[]>(static _ => []);
        configs.ChangeVariant<SurvivalEnergyRemoteConfigStorage, SurvivalEnergyRemoteConfig>(static config => config with { Max = 50 });
        Assert.Equal([60, 30, 30, 0], new[] { 1, 4, 10, 11 }.Select(menu.Get<SurvivalScoreManager>().GetPrize)); // as the leaderboard shows
        Assert.Equal((3, 3, 2), (rules.MatchResultKeyPrizes.Count, rules.MatchResultPointsPrizes.Count, rules.HealthProjectile.Count));
        var lobby = Join();
        Assert.Equal((50, 20), (Energy.Energy, lobby.Energy.Cells.Children.Count));
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Energy_recharges_over_time_up_to_its_limit()
    {
        Join();
        Spend(4, true);
        Spend(5, false);
        Pass(TimeSpan.FromMinutes(10));
        Spend(4, true);
        Spend(4, false);
        Pass(TimeSpan.FromMinutes(51)); // an hour since the first
        Spend(4, true);
        Pass(TimeSpan.FromHours(10));
        menu.Do(Energy.UpdateEnergy);
        Assert.Equal((8, (TimeSpan?)null), (Energy.Energy, Energy.TimeToNext));
        menu.Do(() => Energy.AddEnergy(5));
        Spend(4, true);
        Assert.Null(Energy.TimeToNext);

        void Spend(int amount, bool works) => menu.Do(() => Assert.Equal(works, Energy.TrySpendEnergy(amount)));
    }

    [Fact]
    public void Missing_energy_can_be_refilled_by_video_or_gems()
    {
        menu.Get<RemoteConfigsManager>().ChangeVariant<SurvivalEnergyRemoteConfigStorage, SurvivalEnergyRemoteConfig>(
            static config => config with { PackInfos = [new("small", 5)] });
        var lobby = Join();
        menu.Do(() => Assert.True(Energy.TrySpendEnergy(8)));
        menu.Game.Click(lobby.StartButton.Object);
        menu.Game.Step(40);
        var offers = Screen<EnergyOffersScreen>();
        menu.Game.Click(offers.Gift.Button.Object);
        menu.Game.Step(40);
        Assert.Equal((4, 0), (Energy.Energy, matches.Started));
        Assert.False(offers.Gift.Button.IsInteractable);
        Pass(TimeSpan.FromHours(4));
        Assert.True(offers.Gift.Button.IsInteractable);
        menu.Do(() => Inventory.GemsWallet.Set(30));
        menu.Game.Click(offers.Packs[0].Price);
        menu.Game.Step(40);
        Assert.Equal((8 + 5, false), (Energy.Energy, offers.Packs[1].Card.Active));
        menu.Game.Click(offers.Packs[0].Price);
        menu.StepUntil(() => menu.States.CurrentState is GameState.Store);
        Assert.Equal(GameState.Store, menu.States.CurrentState);
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Energy_video_cooldown_is_capped_after_a_clock_change()
    {
        Join();
        menu.Do(() => Assert.True(Energy.TrySpendEnergy(8)));
        var (seller, now) = (menu.Get<SurvivalEnergySeller>(), menu.Game.Clock.GetUtcNow());
        menu.Game.Clock.SetUtcNow(now.AddDays(3650));
        menu.Do(() => _ = seller.TakeGift());
        menu.Game.Step(10);
        Assert.NotNull(seller.TimeToGift);
        menu.Game.Clock.SetUtcNow(now);
        menu.Game.Step(10);
        Assert.InRange(seller.TimeToGift!.Value.TotalHours, 0, 24);
    }

    [Fact]
    public void Keys_open_chests_and_too_few_cost_nothing()
    {
        var lobby = Join();
        menu.Do(() =>
        {
            lobby.ForceTab(SurvivalFlow.Shop);
            Inventory.SurvivalKeysWallet.Set(300);
        });
        menu.Game.Step(40);
        menu.Game.Click(lobby.Shop.Cases[1].Buy.Object);
        Assert.Equal(300, Inventory.SurvivalKeysWallet.Balance);
        menu.Game.Click(lobby.Shop.Cases[0].Buy.Object);
        Assert.Equal(50, Inventory.SurvivalKeysWallet.Balance);
        Assert.Empty(menu.Game.Errors);
    }

    private MenuGame Open(DataFolder? saves, int wins)
    {
        MenuGame game = new(saves, wins, services => services.Add(matches), static services => services.Add(new WatchedVideos()));
        // the only event that invites the player
        game.Get<RemoteConfigsManager>().Change<SurvivalRemoteConfig>(static config => config with { UnlockWinsCount = 35 });
        game.Do(game.States.TriggerMainMenuEntered);
        return game;
    }

    private SurvivalLobbyScreen Join()
    {
        var lesson = Screen<SurvivalLessonScreen>();
        menu.Game.Step(20);
        menu.Do(lesson.Close);
        menu.StepUntil(() => menu.Game.World.GetAll<SurvivalCard>() is [{ Hand.IsActiveInTree: true }]);
        menu.Game.Step(40);
        menu.Game.Click(menu.Game.World.GetAll<SurvivalCard>().Single().Object);
        var lobby = Screen<SurvivalLobbyScreen>();
        menu.Game.Step(40);
        return lobby;
    }

    private T Screen<T>() where T : AwaitableScreen
    {
        menu.StepUntil(() => menu.Get<UiManager>().GetUiElement<T>() is not null);
        return menu.Get<UiManager>().GetUiElement<T>()
            ?? throw new TimeoutException($"{typeof(T).Name} does not come: {Controller.State}, {string.Join('\n', menu.Game.Lines.TakeLast(20))}");
    }

    private void Pass(TimeSpan time)
    {
        menu.Game.Clock.Advance(time.TotalSeconds);
        menu.Game.Step(40);
    }
}
