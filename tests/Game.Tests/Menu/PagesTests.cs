using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Config;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Lobby.ArenaPanel;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Menu.Settings;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Menu;

public sealed class PagesTests
{
    private const int EnoughWins = 30; // for every tab

    [Fact]
    public void Page_opened_again_before_it_has_closed_is_shown()
    {
        using MenuGame menu = new(EnoughWins);
        menu.Do(() =>
        {
            foreach (var state in new[] { GameState.Match, GameState.Ranked, GameState.MainMenu, GameState.Ranked }) menu.States.SetState(state);
        });
        menu.Game.Step(60);
        Assert.Equal(["RankedTabView"], menu.Pages);
        Assert.Equal(GameState.Ranked, menu.States.CurrentState);
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Page_opened_while_it_is_still_prepared_is_shown()
    {
        using MenuGame menu = new(EnoughWins);
        var armory = menu.Get<MenuPages>().Find(GameState.Armory)!;
        menu.Do(() =>
        {
            armory.Prepare().Forget();
            menu.States.SetState(GameState.Armory);
        });
        menu.Game.Step(60);
        Assert.Equal(["ArmoryTabView"], menu.Pages);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Random_taps_on_tabs_end_with_one_page_and_its_tab_selected(int seed)
    {
        using MenuGame menu = new(EnoughWins);
        menu.Bar.ClickCooldown = 0; // as fast as possible
        Random finger = new(seed);
        GameState[] tabs = [.. menu.Bar.StateElements.Select(static tab => tab.State)];
        HashSet<GameState> visited = [];
        for (var time = 0.0; time < 10; time += menu.Game.Delta * 2)
        {
            menu.Game.Click(menu.TabOf(tabs[finger.Next(tabs.Length)]));
            visited.Add(menu.States.CurrentState);
        }
        menu.Game.Step(120);

        Assert.All(tabs, tab => Assert.Contains(tab, visited));
        Assert.Single(menu.Pages);
        Assert.Equal([menu.States.CurrentState], menu.Bar.StateElements.Where(static tab => tab.Element.IsSelected).Select(static tab => tab.State));
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Escape_closes_the_topmost_popup_and_then_returns_to_the_lobby()
    {
        using MenuGame menu = new(EnoughWins);
        menu.Game.Click(menu.TabOf(GameState.Armory));
        menu.Game.Step(60);
        menu.Game.Click(menu.Get<UIService>().TryGetScreen<HeaderBarView>()!.Settings.Object);
        menu.Game.Step(30);
        Assert.NotNull(menu.Get<UIService>().TryGetScreen<SettingsScreen>());
        PressEscape();
        Assert.Null(menu.Get<UIService>().TryGetScreen<SettingsScreen>());
        Assert.Equal(GameState.Armory, menu.States.CurrentState);
        menu.Do(() => menu.Get<RewardPresentation>().Show([new(Constants.Currencies.Gems, 5)]).Forget());
        menu.Game.Step(120);
        PressEscape(); // the page behind the rewards stays open
        Assert.Equal((0, GameState.Armory), (menu.Game.World.GetAll<RewardScreenView>().Count, menu.States.CurrentState));
        menu.Game.Step(60);
        PressEscape();
        Assert.Equal([nameof(LobbyTabView)], menu.Pages);
        Assert.Empty(menu.Game.Errors);

        void PressEscape()
        {
            menu.Game.Host.Keyboard.Press(Key.Escape);
            menu.Game.Step(60);
        }
    }

    [Fact]
    public void Every_page_is_left_with_Escape_and_by_the_tabs()
    {
        using MenuGame menu = new(EnoughWins);
        var pages = menu.Get<MenuPages>();
        foreach (var page in pages.All.Select(pages.StateOf).Where(static page => page is not GameState.MainMenu))
        {
            foreach (var leave in new[] { () => menu.Game.Host.Keyboard.Press(Key.Escape), () => menu.Game.Click(menu.TabOf(GameState.MainMenu)) })
            {
                menu.Do(() => menu.States.SetState(page));
                menu.Game.Step(60);
                leave();
                menu.Game.Step(60);
                Assert.True(menu.States.CurrentState is GameState.MainMenu, $"{page} stays open");
            }
        }
    }

    [Fact]
    public void Header_formats_wins_in_the_players_language()
    {
        using MenuGame menu = new(wins: 1);
        Assert.True(menu.Game.Shows("1 Win"));
        menu.Do(() => menu.Get<Localization>().SetLanguage("DE"));
        Assert.True(menu.Game.Shows("1 Sieg"));
    }

    [Fact]
    public void Two_quick_taps_open_the_settings_once()
    {
        using MenuGame menu = new();
        var button = menu.Get<UIService>().TryGetScreen<HeaderBarView>()!.Settings.Object;
        menu.Game.Click(button);
        menu.Game.Click(button);
        menu.Game.Step(2);
        Assert.Single(menu.Game.World.GetAll<SettingsScreen>());
    }

    [Fact]
    public void Counter_above_a_popup_does_not_open_the_store_behind_it()
    {
        using MenuGame menu = new(wins: 30);
        menu.Do(() => menu.Get<UIService>().Cover(UILayer.MiddlePopup));
        menu.Do(() => menu.Get<HeaderBar>().Receive(CurrencyType.Gems, default).Forget());
        menu.Game.Step(5);
        menu.Game.Click(menu.Get<UIService>().TryGetScreen<HeaderBarView>()!.Gems.More.Object);
        menu.Game.Step(5);
        Assert.Equal(GameState.MainMenu, menu.States.CurrentState);
    }

    [Fact]
    public void Locked_page_does_not_open_and_names_the_required_wins()
    {
        using MenuGame menu = new(wins: 3);
        menu.Game.Click(menu.TabOf(GameState.DailyTasks));
        menu.Game.Step(10);
        Assert.True(menu.Game.Shows("Opens after 11 wins"));
        Assert.Equal([nameof(LobbyTabView)], menu.Pages);

        menu.Game.Step(90);
        menu.Get<RemoteConfigsManager>().Change<LockedButtonMessageRemoteConfig>(static config => config with { IsEnabled = false });
        menu.Game.Click(menu.TabOf(GameState.DailyTasks));
        menu.Game.Step(10);
        Assert.False(menu.Game.Shows("Opens after 11 wins"));
    }

    [Fact]
    public void Lobby_chest_names_the_wins_that_are_missing()
    {
        using MenuGame menu = new(wins: 3);
        menu.Game.Click(menu.Game.World.GetAll<ArenaSelectionSubView>().Single().ChestBar);
        menu.Game.Step(10);
        Assert.True(menu.Game.Shows("Opens after 2 wins"));
    }

    [Fact]
    public void Armory_fighter_rotates_with_a_drag_and_wears_equipped_items()
    {
        using MenuGame menu = new(EnoughWins);
        var figure = menu.Get<DataManager>().GetData<Transform>(ArmoryPreview.TransformId)!;
        var picture = menu.Get<DataManager>().GetData<CameraTexture>(ArmoryPreview.PictureId)!;
        Assert.False(figure.Object.IsActiveInTree);
        menu.Game.Click(menu.TabOf(GameState.Armory));
        menu.Game.Step(60);
        Assert.True(figure.Object.IsActiveInTree);

        var stage = menu.Game.World.GetAll<PreviewPicture>().Single().Object;
        Assert.NotNull(stage.Require<Image>().Picture);
        var before = Turn.AnglesOf(figure.WorldRotation).Y;
        var finger = menu.Game.MiddleOf(stage);
        menu.Game.Host.Pointers.Press(0, finger);
        menu.Game.Step();
        menu.Game.Host.Pointers.Press(0, finger + new Vector2(100, 0));
        menu.Game.Step(2);
        Assert.Equal(-35, Turn.AnglesOf(figure.WorldRotation).Y - before, 0.1f);
        menu.Game.Host.Pointers.Release(0, finger);

        menu.Do(() =>
        {
            menu.Get<InventoryManager>().AddItem("LifeguardAxe", 1, new("test"));
            menu.Get<InventoryManager>().EquipItem("LifeguardAxe");
        });
        menu.Game.Step(30);
        Assert.Equal("Axe", figure.Object.GetInTree<Weapon>()?.Id);

        menu.Game.Click(menu.TabOf(GameState.MainMenu));
        menu.Game.Step(60);
        Assert.False(figure.Object.IsActiveInTree);
        menu.Do(() => menu.Game.World.Close());
        Assert.True(picture.IsDisposed);
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Page_that_fails_to_open_returns_to_the_previous_one()
    {
        using MenuGame menu = new(EnoughWins,
            static services => services.Add(UiTemplate.Of<ArmoryTabView>(static () => throw new IOException("no such page"))));
        menu.Game.Click(menu.TabOf(GameState.Armory));
        menu.Game.Step(60);
        Assert.Equal((GameState.MainMenu, true), (menu.States.CurrentState, menu.States.IsMainMenuReady));
        Assert.Equal([nameof(LobbyTabView)], menu.Pages);
        Assert.NotEmpty(menu.Game.Errors);
    }

    [Fact]
    public void Lobby_that_fails_to_open_is_retried_before_the_player_is_asked()
    {
        var tries = 0;
        Answer prompt = new();
        using MenuGame menu = new(0, services =>
        {
            services.Add(prompt);
            services.Add(UiTemplate.Of<LobbyTabView>(() => ++tries <= 5 ? throw new IOException("no such page") : LobbyTabTemplate.Build()));
        });
        Assert.Equal(1, prompt.Questions);
        Assert.Equal([nameof(LobbyTabView)], menu.Pages);
        Assert.True(menu.States.IsMainMenuReady);
    }

    [Fact]
    public void Page_opened_below_a_popup_appears_without_animation()
    {
        using MenuGame menu = new(EnoughWins);
        var tabs = menu.Get<IMainMenuTabManager>();
        menu.Game.Play(async () =>
        {
            await tabs.SwitchToTab(GameState.Store);
            menu.States.PushState(GameState.Popup);
            var start = menu.Game.Loop.Time.Frame;
            await tabs.SwitchToTab(GameState.Store);
            Assert.Equal(start, menu.Game.Loop.Time.Frame);
        });
        Assert.Equal([nameof(StoreTabView)], menu.Pages);
        Assert.Empty(menu.Game.Errors);
    }

    private sealed class Answer : IFailurePrompt
    {
        public int Questions { get; private set; }

        public Task<bool> AskForRetry(string otherWay)
        {
            Questions++;
            return Task.FromResult(true);
        }
    }
}
