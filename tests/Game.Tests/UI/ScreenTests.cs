using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Xunit;
using OtherWindow = Farshot.Game.Tests.UI.Interface.OtherWindow;
using Pages = Farshot.Game.Tests.UI.Interface.Pages;
using Window = Farshot.Game.Tests.UI.Interface.Window;

namespace Farshot.Game.Tests.UI;

public class ScreenTests
{
    private const int Arrived = 30; // frames

    [Fact]
    public void Higher_layer_is_drawn_on_top_in_any_opening_order()
    {
        using Interface ui = new();
        UILayer[] layers = [UILayer.Overlay, UILayer.Base, UILayer.FrontPopup, UILayer.MiddleUI, UILayer.BackPopup, UILayer.BackUI, UILayer.MiddlePopup,
            UILayer.FrontUI];
        List<Window> open = [.. layers.Select(ui.Show<Window>)];
        foreach (var top in open.OrderByDescending(static window => window.Container!.Layer).ToList())
        {
            ui.Game.Step(Arrived);
            ui.Tap(top.Button);
            Assert.Equal([top], open.Where(static window => window.Clicks == 1));
            ui.Manager.HideUiElement(top);
            open.Remove(top);
        }
        Assert.Empty(ui.Game.Errors);
    }

    [Fact]
    public void Popup_blocks_input_to_screens_and_the_scene_below()
    {
        using Interface ui = new();
        List<Interactable?> touched = [];
        ui.Game.Get<InputManager>().OnPointerDown += data => touched.Add(data.Interactable);
        var below = ui.Show<Window>();
        ui.Show<OtherWindow>(UILayer.MiddlePopup).Object.Find("Button")!.Destroy();
        ui.Game.Step(Arrived);
        ui.Tap(below.Button);
        Assert.Equal(0, below.Clicks);
        Assert.NotNull(touched.Single());
    }

    [Fact]
    public void World_preview_is_only_covered_by_its_own_screen()
    {
        using Interface ui = new();
        var (lobby, preview) = (ui.Show<Window>(), ui.Show<OtherWindow>(UILayer.Overlay));
        preview.Object.Find("Button")!.Destroy();
        ui.Game.Step(Arrived);
        var switcher = ui.Game.Get<UiOverlaySwitcher>();
        using (switcher.TakePicture())
        {
            ui.Manager.HideUiElement(preview);
            ui.Tap(lobby.Button);
            Assert.Equal(0, lobby.Clicks);
        }
        ui.Tap(lobby.Button);
        Assert.Equal(1, lobby.Clicks);
    }

    [Fact]
    public void Two_touches_in_one_frame_click_once_and_a_disabled_button_stays_so()
    {
        using Interface ui = new();
        var window = ui.Show<Window>();
        var button = window.Button.Require<Button>();
        ui.Game.Step(Arrived);
        ui.Press(0, window.Button);
        ui.Game.Step();
        ui.Press(1, window.Button);
        ui.Game.Step();
        ui.Release(0, window.Button);
        ui.Release(1, window.Button);
        ui.Game.Step();
        Assert.Equal(1, window.Clicks);

        button.OnPointerClick += () => button.IsInteractable = false;
        ui.Tap(window.Button);
        ui.Tap(window.Button);
        Assert.Equal(2, window.Clicks);
    }

    [Fact]
    public void Double_click_neither_hits_the_screen_below_a_closed_popup_nor_pays_twice()
    {
        using Interface ui = new();
        var below = ui.Show<Window>();
        var top = ui.Show<Window>(UILayer.MiddlePopup);
        top.Button.Require<Button>().OnPointerClick += top.Close;
        ui.Game.Step(Arrived);
        ui.Tap(top.Button);
        ui.Game.Step(5);
        ui.Tap(top.Button); // it is closing already
        ui.Game.Step(20);
        Assert.False(top.HasContainer);
        ui.Tap(below.Button);
        Assert.Equal(0, below.Clicks);
        ui.Game.Step(Arrived);

        ui.Tap(below.Button);
        ui.Tap(below.Button);
        Assert.Equal(2, below.Clicks);
        ui.Game.Step(Arrived);
        below.Button.Require<Button>().MergesDoubleClicks = true;
        ui.Tap(below.Button);
        ui.Tap(below.Button);
        Assert.Equal(3, below.Clicks);
    }

    [Fact]
    public void Quick_second_tap_hits_the_button_that_the_first_has_missed()
    {
        using Interface ui = new();
        var window = ui.Show<Window>();
        ui.Game.Step(Arrived);
        var edge = ui.Game.MiddleOf(window.Button) + new Vector2(0, window.Button.Require<Placement>().Size.Y / 2);
        foreach (var beside in new[] { 12, -12 })
        {
            ui.Game.Host.Pointers.Press(0, edge + new Vector2(0, beside));
            ui.Game.Step(3);
            ui.Game.Host.Pointers.Release(0, edge + new Vector2(0, beside));
            ui.Game.Step(3);
        }
        Assert.Equal(1, window.Clicks);
    }

    [Fact]
    public void Press_interrupted_by_the_game_is_no_click_and_leaves_nothing_pressed()
    {
        using Interface ui = new();
        var window = ui.Show<Window>();
        ui.Game.Step(Arrived);
        ui.Press(0, window.Button);
        ui.Game.Step();
        var hold = ui.Do(ui.Game.Get<InputManager>().Lock);
        ui.Release(0, window.Button);
        ui.Game.Step();
        ui.Tap(window.Button);
        Assert.Equal(0, window.Clicks);
        hold.Dispose();
        ui.Tap(window.Button);
        Assert.Equal(1, window.Clicks);
    }

    [Fact]
    public void Waiting_for_a_screen_ends_however_it_closes()
    {
        using Interface ui = new();
        Action<Window>[] ends = [static window => window.Close(), static window => window.SetContainer(null), static window => window.Dispose()];
        foreach (var end in ends)
        {
            var waiting = ui.Do(() => ui.Manager.ShowAwaitableScreen<Window>(UILayer.BackPopup));
            Assert.True(ui.Manager.ShowAwaitableScreen<Window>(UILayer.BackPopup).IsCompleted); // one is open already
            ui.Game.Step(5);
            Assert.False(waiting.IsCompleted);
            ui.Game.Loop.Enter(() => end(ui.Manager.GetUiElement<Window>()!));
            ui.Game.Step(Arrived);
            Assert.True(waiting.IsCompleted);
        }
        Assert.Empty(ui.Game.Errors);
    }

    [Fact]
    public void Game_that_ends_does_not_answer_for_the_player_by_closing_a_screen()
    {
        using Interface ui = new();
        var waiting = ui.Do(() => ui.Manager.ShowAwaitableScreen<Window>(UILayer.BackPopup));
        ui.Game.Step(Arrived);
        ui.Dispose();
        Assert.False(waiting.IsCompleted);
    }

    [Fact]
    public void A_thousand_screens_closed_during_their_animation_leave_nothing_behind()
    {
        using Interface ui = new();
        var (tweens, world) = (ui.Game.Host.Tweens, ui.Game.World);
        ui.Game.Step(90); // services have completed their start
        var before = (world.Persistent.Tree().Count, tweens.Count, ui.Game.Loop.Tasks.Waiting);
        for (var i = 0; i < 1000; i++)
        {
            var screen = ui.Show<Window>();
            ui.Game.Step(i % 7);
            if (i % 3 == 0) ui.Game.Loop.Enter(screen.Close);
            ui.Game.Step(i % 4);
            screen.Dispose();
        }
        ui.Game.Step(2);
        Assert.Equal(before, (world.Persistent.Tree().Count, tweens.Count, ui.Game.Loop.Tasks.Waiting));
        Assert.Empty(ui.Game.Errors);
    }

    [Fact]
    public void Tabs_open_their_pages_unless_locked_and_reset_when_the_screen_reopens()
    {
        using Interface ui = new();
        var screen = ui.Show<Pages>();
        ui.Game.Step(Arrived);
        Assert.Equal([true, false, false], screen.Open);
        ui.Game.Loop.Enter(() => screen.SetTabLocked(1, true));
        foreach (var tab in screen.Tabs.Tabs) ui.Tap(tab.Object);
        Assert.Equal([false, false, true], screen.Open);
        Assert.Equal([2], screen.Changes);
        ui.Game.Loop.Enter(() => ui.Manager.HideUiElement(screen));
        Assert.Equal([true, false, false], ui.Show<Pages>().Open);
    }

    [Fact]
    public void Lesson_raises_the_explained_element_above_the_dimmed_background()
    {
        using Interface ui = new();
        var tutorials = ui.Game.Get<TutorialsMainMenu>();
        ui.Game.Loop.Enter(() => tutorials.Show().Forget());
        var (lesson, other) = (ui.Show<Window>(UILayer.Base), ui.Show<OtherWindow>(UILayer.BackUI));
        other.Object.Find("Button")!.Destroy();
        ui.Game.Step(Arrived);
        var lift = lesson.Button.Add(new ForegroundView());
        ui.Game.Loop.Enter(() => lift.SetForegroundState(true));
        ui.Tap(lesson.Button);
        Assert.Equal((1, true), (lesson.Clicks, tutorials.Container!.Active));
        ui.Game.Loop.Enter(lesson.Dispose);
        ui.Game.Step();
        Assert.False(tutorials.Container.Active);
    }
}
