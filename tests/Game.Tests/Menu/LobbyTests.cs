using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Engine.Storage;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Debugging;
using Farshot.Game.Events;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Config;
using Farshot.Game.Features.QuickUpgrade;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Config;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Lobby.Scenery;
using Farshot.Game.Menu.Settings;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Menu;

public sealed class LobbyTests
{
    private const int EnoughWins = 30; // for every tab

    [Theory]
    [InlineData("ways to earn")]
    [InlineData("portraits")]
    [InlineData("settings")]
    public void Popup_that_is_due_waits_until_the_player_has_closed_another(string open)
    {
        using MenuGame menu = new();
        var header = menu.Get<UIService>().TryGetScreen<HeaderBarView>()!;
        if (open == "ways to earn") menu.Do(() => menu.Get<GetMorePopupService>().ShowAsync(CurrencyType.Money).Forget());
        else menu.Game.Click(open == "portraits" ? header.Object.GetInTree<AvatarView>()!.Object : header.Settings.Object);
        menu.Game.Step(30);
        menu.Do(() => menu.Get<SchedulerSystem>().Schedule("Test", ScheduleOrder.LowPriority, static () => Task.CompletedTask, GameState.Popup));
        menu.Game.Step(60);
        Assert.True(menu.Get<SchedulerSystem>().HasScheduled("Test")); // it would open behind it
        menu.Game.Host.Keyboard.Press(Key.Escape);
        menu.StepUntil(() => !menu.Get<SchedulerSystem>().HasScheduled("Test"));
    }

    [Fact]
    public void Money_earned_elsewhere_is_counted_up_in_the_lobby()
    {
        using MenuGame menu = new();
        var money = menu.Get<UIService>().TryGetScreen<HeaderBarView>()!.Money;
        menu.Do(() => menu.States.SetState(GameState.Match));
        menu.Do(() => menu.Get<InventoryManager>().AddItem(Constants.Currencies.Money, 1500, TransactionPayload.Default));
        menu.Do(() => menu.States.SetState(GameState.MainMenu));
        menu.StepUntil(() => money.IsActiveInTree);
        List<string> seen = [];
        for (var frame = 0; frame < 60; frame++)
        {
            seen.Add(money.Find("Text")!.Require<Farshot.Engine.Canvas.Label>().Text);
            menu.Game.Step();
        }
        Assert.Equal("0", seen[0]);
        Assert.Equal("1500", seen[^1]);
        Assert.InRange(seen.Distinct().Count(), 20, 32);
    }

    [Fact]
    public void Lobby_panel_for_money_gives_way_to_the_offers_and_pays_for_a_video()
    {
        using MenuGame menu = new(EnoughWins, static services => services.Add(new WatchedVideos()));
        var panel = menu.Get<UIService>().TryGetScreen<LobbyTabView>()!.InsufficientMoney;
        Assert.Equal((false, true), (panel.Object.Active, panel.ReplaceOfferContainer.Active));
        menu.Do(() => panel.SetState(isHidden: false));
        menu.Game.Step();
        Assert.Equal((true, false), (panel.Object.Active, panel.ReplaceOfferContainer.Active));
        var money = menu.Get<InventoryManager>().MoneyWallet;
        var before = money.Balance;
        menu.Game.Click(panel.MainButton.Object);
        menu.Game.Step(5);
        Assert.Equal((before + panel.MoneyAmount, false), (money.Balance, panel.Object.Active)); // and gives way again
        Assert.True(panel.MoneyAmount > 0);
    }

    [Fact]
    public void New_arena_is_announced_once_before_the_money_of_the_win()
    {
        using MenuGame menu = new();
        menu.Do(() => menu.States.SetState(GameState.Match));
        menu.Do(() =>
        {
            for (var win = 0; win < 5; win++) menu.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        });
        menu.Do(() => menu.States.SetState(GameState.MainMenu));
        menu.StepUntil(() => menu.Game.Shows("Next arena!"));
        menu.Game.Step(30);
        Assert.True(HasMoneyToShow());
        menu.StepUntil(() => !HasMoneyToShow());
        Assert.False(menu.Game.Shows("Next arena!"));

        menu.Do(() => menu.States.SetState(GameState.Match));
        menu.Do(() => menu.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Survival));
        Assert.False(HasMoneyToShow()); // it pays keys
        menu.Do(() => menu.States.SetState(GameState.MainMenu));
        menu.StepUntil(() => menu.States.IsMainMenuReady);
        menu.Game.Step(5);
        Assert.False(menu.Game.Shows("Next arena!"));
        menu.Game.Click("DUEL!");
        menu.StepUntil(() => menu.States.CurrentState is GameState.Match);

        bool HasMoneyToShow() => menu.Get<Preferences>().Get(GameplayManager.ShowWinEffectOnMenuKey, false);
    }

    [Fact]
    public void Next_duel_can_begin_while_the_money_of_the_last_one_flies()
    {
        using MenuGame menu = new();
        menu.Do(() => menu.States.SetState(GameState.Match));
        menu.Do(() => menu.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular));
        menu.Do(() => menu.States.SetState(GameState.MainMenu));
        menu.StepUntil(() => menu.States.IsMainMenuReady);
        menu.Game.Click("DUEL!");
        menu.StepUntil(() => menu.States.CurrentState is GameState.Match);
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Failed_matchmaking_returns_control_to_the_lobby()
    {
        using MenuGame menu = new(0, static services => services.Add(
            UiTemplate.Of<MatchmakingView>(static () => throw new IOException("no such screen"), MatchmakingViewController.AssetName)));
        menu.Game.Click("DUEL!");
        menu.Game.Step(5);
        menu.StepUntil(() => menu.States.IsMainMenuReady);
        Assert.Equal([nameof(LobbyTabView)], menu.Pages);
        menu.Game.Step(30);
        menu.Game.Click(menu.TabOf(GameState.Store)); // nothing blocks the touch
        menu.Game.Step(30);
        Assert.Equal(GameState.Store, menu.States.CurrentState);
    }

    [Fact]
    public void Lobby_works_when_a_league_or_chest_presentation_fails()
    {
        using MenuGame menu = new(wins: 5, static services => services.Add(new Broken()));
        menu.Game.Step(120);
        Assert.Equal(2, menu.Game.Errors.Count);
        Assert.True(menu.Get<SchedulerSystem>().IsInIdle(true));
        menu.Game.Click(menu.TabOf(GameState.Store));
        menu.Game.Step(30);
        Assert.Equal(GameState.Store, menu.States.CurrentState);
    }

    [Fact]
    public void Lobby_widgets_of_features_have_a_fixed_order()
    {
        List<string> touched = [];
        using MenuGame menu = new(EnoughWins, services =>
        {
            services.Add(new LobbyWidget(LobbyPlace.Events, 20, () => Tile("Second")));
            services.Add(new LobbyWidget(LobbyPlace.Events, 10, () => Tile("First")));
        });
        for (var visit = 0; visit < 2; visit++)
        {
            menu.Game.Step(60);
            var events = menu.Get<UIService>().TryGetScreen<LobbyTabView>()!.SmallWidgets.Places[LobbyPlace.Events];
            foreach (var tile in events.Children.Where(static tile => tile.Name is "First" or "Second")
                .OrderByDescending(static tile => tile.Transform.WorldPosition.Y).ToArray()) menu.Game.Click(tile);
            menu.Game.Click(menu.TabOf(GameState.Store));
            menu.Game.Step(60);
            menu.Game.Click(menu.TabOf(GameState.MainMenu));
        }
        Assert.Equal(["First", "Second", "First", "Second"], touched);

        SceneObject Tile(string name)
        {
            var tile = Buttons.Text(name, Tone.Blue, 170, 170);
            tile.Require<Button>().OnPointerClick += () => touched.Add(name);
            return tile;
        }
    }

    [Fact]
    public void Fighter_faces_the_player_at_every_visit()
    {
        using MenuGame menu = new(EnoughWins);
        for (var visit = 0; visit < 3; visit++)
        {
            var fighter = menu.Get<DataManager>().GetData<Transform>("PreviewPlayerTransform")!;
            var eye = menu.Game.Host.Cameras.Main!.Transform;
            Assert.InRange(Vector3.Dot(fighter.Forward, Vector3.Normalize(eye.WorldPosition - fighter.WorldPosition)), 0.8f, 1);
            foreach (var page in new[] { GameState.Store, GameState.MainMenu })
            {
                menu.Game.Click(menu.TabOf(page));
                menu.Game.Step(60);
            }
        }
    }

    [Fact]
    public void Lobby_shows_the_weapon_of_the_next_match_and_offers_its_upgrade()
    {
        using MenuGame menu = new(EnoughWins);
        var (ladder, inventory) = (menu.Get<TournamentsManager>(), menu.Get<InventoryManager>());
        menu.Do(() =>
        {
            foreach (var weapon in new[] { "TournamentSpearUncommon", "OrdinaryAxeUncommon" }) inventory.AddItem(weapon, 1, TransactionPayload.Default);
        });
        HashSet<EquipmentSlotType> seen = [];
        for (var visit = 0; visit < 8; visit++)
        {
            menu.Do(() => ladder.ComputeTemporaryLevelInfo());
            menu.Do(() => menu.Get<LoadingManager>().LoadMainMenuScene().Forget());
            menu.StepUntil(() => !menu.Get<LoadingManager>().IsLoading);
            menu.Game.Step(10);
            var next = ladder.NextWeapon;
            seen.Add(next);
            var fighter = menu.Game.World.GetAll<CharacterPreviewView>().Single(static fighter => fighter.Object.IsActiveInTree);
            Assert.Equal(inventory.GetEquippedItemIdByType(next), fighter.GetAttribute<EquipmentsTag, WeaponAttribute>()!.Value);
            Assert.Equal(next, menu.Get<QuickUpgradeChoice>().Choose(null)!.SlotType);
            menu.Do(() => ladder.ComputeTemporaryLevelInfo(EquipmentSlotType.Bow)); // a cup in between
            Assert.Equal(next, ladder.ComputeTemporaryLevelInfo().WeaponType);
        }
        Assert.Equal(3, seen.Count);
    }

    [Fact]
    public void Fighter_is_rendered_to_a_picture_when_the_3D_background_is_off()
    {
        using MenuGame menu = new(EnoughWins);
        Assert.NotNull(menu.Game.Host.Cameras.Main);
        menu.Get<RemoteConfigsManager>().Change<MainMenuConfig>(static config => config with { Lobby3DBackgroundMinWins = -1 });
        foreach (var page in new[] { GameState.Store, GameState.MainMenu })
        {
            menu.Game.Click(menu.TabOf(page));
            menu.Game.Step(60);
        }
        var lobby = menu.Get<UIService>().TryGetScreen<LobbyTabView>()!;
        Assert.Null(menu.Game.Host.Cameras.Main);
        Assert.True(lobby.FlatFighter.IsActiveInTree);
        Assert.NotNull(lobby.FlatFighter.Require<Image>().Picture);
    }

    [Fact]
    public void Arena_of_the_next_match_is_the_lobby_background_until_a_match_begins()
    {
        using MenuGame menu = new();
        var place = menu.Game.World.GetAll<LobbyLevelEnvironmentController>().Single().RigRoot;
        Assert.EndsWith("BeachTown", Assert.Single(place.Children).Name);
        var bodies = menu.Game.Host.Physics.BodyCount;

        menu.Do(() => menu.States.SetState(GameState.Match));
        menu.Game.Step();
        Assert.Empty(place.Children);
        Assert.Equal(bodies, menu.Game.Host.Physics.BodyCount); // the scenery has no collision bodies

        menu.Get<TournamentsManager>().DebugTournamentId = "VermontTournament";
        menu.Do(() => menu.States.SetState(GameState.MainMenu));
        menu.StepUntil(() => menu.States.IsMainMenuReady);
        Assert.EndsWith("AutumnForest", Assert.Single(place.Children).Name);
    }

    [Fact]
    public void Painted_background_replaces_an_arena_that_cannot_be_loaded()
    {
        using MenuGame menu = new();
        var assets = menu.Game.Host.Assets;
        assets.Add(new AssetLoader<ArenaData>(static name => name.Contains("autumn") ? throw new IOException("no such place") : ArenaData.Load(name)));
        foreach (var (arena, isPainted) in new[] { ("VermontTournament", true), ("MojaveTournament", false) })
        {
            menu.Get<TournamentsManager>().DebugTournamentId = arena;
            menu.Do(() => menu.States.SetState(GameState.Match));
            menu.Do(() => menu.States.SetState(GameState.MainMenu));
            menu.StepUntil(() => menu.States.IsMainMenuReady);
            Assert.Equal(isPainted, menu.Get<UIService>().TryGetScreen<LobbyTabView>()!.Background.Active);
        }
    }

    [Fact]
    public void Debug_button_in_the_header_wins_a_match()
    {
        using MenuGame menu = new();
        var header = menu.Get<UIService>().TryGetScreen<HeaderBarView>()!;
        Assert.False(header.WinCheat.Object.Active);
        menu.Do(menu.Get<DebuggerCanvas>().Open);
        menu.Game.Step();
        menu.Game.Click("Game Progress");
        menu.Game.Click("Show in game cheat buttons");
        menu.Do(menu.Get<DebuggerCanvas>().TryClose);
        menu.Game.Click(header.WinCheat.Object);
        menu.Game.Step(60);
        Assert.Equal(1, menu.Get<GameplayManager>().GlobalGamesWon);
        Assert.Equal("1 Win", header.Wins.Text);
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Broken_widget_leaves_the_others_in_the_lobby()
    {
        using MenuGame menu = new(wins: 8, static services => services.Add(new LobbyWidget(LobbyPlace.Events, -1, static () => new("Broken")
        {
            Components = { new BrokenWidget() },
        })));
        menu.Get<RemoteConfigsManager>().Change<HeadshotV2RemoteConfig>(static config => config with { UnlockWinsCount = 10 });
        menu.Do(menu.States.TriggerMainMenuEntered);
        menu.StepUntil(() => menu.Game.World.GetAll<HeadshotWidget>() is [{ Object.Active: true }]);
        Assert.All(menu.Game.Errors, static error => Assert.Contains(nameof(BrokenWidget), error));
    }

    [Fact]
    public void Popups_wait_until_the_settings_are_closed()
    {
        using MenuGame menu = new();
        var isShown = false;
        menu.Game.Click(menu.Get<UIService>().TryGetScreen<HeaderBarView>()!.Settings.Object);
        menu.Game.Step(30);
        menu.Do(() => menu.Get<SchedulerSystem>().Schedule("News", ScheduleOrder.NormalPriority, () =>
        {
            isShown = true;
            return Task.CompletedTask;
        }, GameState.Popup));
        menu.Game.Step(60);
        Assert.False(isShown);
        menu.Do(menu.Get<UIService>().TryGetScreen<SettingsScreen>()!.Close);
        menu.StepUntil(() => isShown);
    }

    [Fact]
    public void Only_the_next_locked_event_is_announced()
    {
        using MenuGame menu = new(wins: 0);
        var isPromoted = true;
        ProgressiveEvents events = new(menu.Get<RemoteConfigsManager>(), menu.Get<GameplayManager>(),
            [new(FeatureId.WorldClash, static () => 20), new(FeatureId.Headshot, static () => 10) { IsAnnounced = () => isPromoted }, new(FeatureId.DamageDealer, static () => null)]);
        Assert.Equal((false, true, true), (events.ShouldHideLocked(10), events.ShouldHideLocked(20), events.ShouldHideLocked(40)));
        isPromoted = false; // so that it hides no other event
        Assert.Equal((false, true), (events.ShouldHideLocked(20), events.ShouldHideLocked(40)));
        isPromoted = true;
        for (var win = 0; win < 10; win++) menu.Do(() => menu.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular));
        Assert.Equal((false, true), (events.ShouldHideLocked(20), events.ShouldHideLocked(40)));
    }

    [Theory]
    [InlineData(14, 40, 25, true)] // the default lead
    [InlineData(15, 40, 25, false)]
    [InlineData(39, 40, 0, true)]
    public void Locked_feature_appears_some_wins_before_it_unlocks(int wins, int unlockWins, int lead, bool isHidden) =>
        Assert.Equal(isHidden, new MainScreenCleanupRemoteConfig
        {
            LockedFeatureWinsLead = lead,
        }.ShouldHideLockedFeature(wins, unlockWins, isFeatureUnlocked: false));

    private sealed class BrokenWidget : Component, ILobbyWidget
    {
        public void InitializeSelf() => throw new IOException("no settings");

        public void DisposeSelf() { }
    }

    private sealed class Broken : ILeagueWidget, ILevelingCaseManager
    {
        public int PreviousLvlCase => -1;
        public int CurrentLvlCase => 5;
        public Task RunBehaviour() => throw new IOException("no league");
        public Task<bool> TryOpenLevelingCase() => throw new IOException("no chest");
    }
}
