using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Physics;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Kit;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class TouchTests
{
    /// <summary>The pointer moves by a number of pixels in a number of frames, and the list with the button follows. Then it may rest.</summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(0, 25, true)]
    [InlineData(0, 150, true)] // a long press
    [InlineData(200, 10, false)]
    [InlineData(200, 25, false)]
    [InlineData(200, 25, false, 200)] // the list stands still at the release, with the button below the pointer
    public void Button_in_a_list_clicks_when_tapped_and_not_when_dragged(int way, int frames, bool isClick, int rest = 0)
    {
        using Interface ui = new();
        var clicks = 0;
        var button = Buttons.Text("Button", Tone.Gold);
        button.Require<Button>().OnPointerClick += () => clicks++;
        var look = button.Add(new Look());
        SceneObject content = new("Content") { Components = { Placement.AlongTop(4000) }, Children = { button } };
        ui.Game.Open(new("List")
        {
            Components = { Placement.Fill(), new CanvasLayer(), new HitArea(), new ScrollView { Content = content.Get<Placement>() } },
            Children = { content },
        });
        button.Require<Placement>().Position = new(0, 1040); // visible, at the start of the list
        ui.Game.Step();

        var finger = ui.Game.MiddleOf(button);
        for (var frame = 0; frame <= frames; frame++)
        {
            ui.Game.Host.Pointers.Press(0, finger + new Vector2(0, -way * frame / (float)frames));
            ui.Game.Step();
        }
        ui.Game.Step(rest);
        Assert.Equal(isClick, look.IsDown);
        ui.Game.Host.Pointers.Release(0, finger + new Vector2(0, -way));
        ui.Game.Step();
        Assert.Equal(isClick ? 1 : 0, clicks);
        Assert.Equal(way > 0, MathF.Abs(ui.Game.MiddleOf(button).Y - finger.Y) > 100);
    }

    [Fact]
    public void Button_over_a_rolling_list_can_be_clicked()
    {
        using Interface ui = new();
        SceneObject content = new("Content") { Components = { Placement.AlongTop(4000) } };
        ScrollView list = new() { Content = content.Get<Placement>() };
        ui.Game.Open(new("List") { Components = { Placement.Fill(), new CanvasLayer(), new HitArea(), list }, Children = { content } });
        var window = ui.Show<Interface.Window>();
        ui.Game.Step(60);
        list.Velocity = new(0, 500);
        ui.Tap(window.Button);
        Assert.Equal(1, window.Clicks);
    }

    [Theory]
    [InlineData(-100, 10, -1)]
    [InlineData(100, 10, 1)]
    [InlineData(100, 40, 0)] // too slow
    [InlineData(40, 10, 0)] // too short
    public void Quick_movement_is_a_swipe(int way, int frames, int expected)
    {
        using Interface ui = new();
        Swipeable area = new();
        var swiped = Vector2.Zero;
        area.OnSwiped += direction => swiped += direction;
        ui.Game.Open(new("Area") { Components = { Placement.Sized(400, 200), new CanvasLayer(), new HitArea(), area } });
        ui.Game.Step();
        var start = ui.Game.Host.Canvas.ToPixels(ui.Game.Host.Canvas.Size / 2);
        var pointers = ui.Game.Host.Pointers;
        pointers.Press(0, start);
        ui.Game.Step(frames);
        var end = start + new Vector2(way * ui.Game.Host.Canvas.Scale, 0);
        pointers.Press(0, end);
        ui.Game.Step();
        pointers.Release(0, end);
        ui.Game.Step(60);
        Assert.Equal(new(expected, 0), swiped);
    }

    [Fact]
    public void Content_of_a_button_is_smaller_while_it_is_pressed()
    {
        using Interface ui = new();
        var button = ui.Show<Interface.Window>().Button;
        ui.Game.Step(60);
        ui.Press(0, button);
        ui.Game.Step(10);
        Assert.Equal(0.85f, button.Find("Face")!.Transform.Scale.X, 0.001f);
        ui.Release(0, button);
        ui.Game.Step(10);
        Assert.Equal(1, button.Find("Face")!.Transform.Scale.X);
    }

    [Fact]
    public void Press_that_leaves_the_button_and_returns_is_a_click()
    {
        using Interface ui = new();
        var window = ui.Show<Interface.Window>();
        var look = window.Button.Add(new Look());
        ui.Game.Step(60);
        var (on, off) = (ui.Game.MiddleOf(window.Button), new Vector2(5, 5));

        Assert.Equal([true, false, true], Press(on, off, on));
        Assert.Equal(1, window.Clicks);
        Assert.Equal([true, false], Press(on, off));
        Assert.Equal(1, window.Clicks);

        List<bool> Press(params ReadOnlySpan<Vector2> places)
        {
            List<bool> seen = [];
            foreach (var place in places)
            {
                ui.Game.Host.Pointers.Press(0, place);
                ui.Game.Step(40);
                seen.Add(look.IsDown);
            }
            ui.Game.Host.Pointers.Release(0, places[^1]);
            ui.Game.Step();
            Assert.False(look.IsDown);
            return seen;
        }
    }

    [Fact]
    public void Pressed_button_that_becomes_covered_is_released_without_a_click()
    {
        using Interface ui = new();
        var window = ui.Show<Interface.Window>();
        var look = window.Button.Add(new Look());
        ui.Game.Step(60);
        var finger = ui.Game.MiddleOf(window.Button);
        ui.Game.Host.Pointers.Press(0, finger);
        ui.Game.Step(40);
        Assert.True(look.IsDown);
        ui.Game.Open(new("Cover") { Components = { Placement.Fill(), new CanvasLayer { Order = 1000 }, new HitArea() } });
        ui.Game.Step(2);
        Assert.False(look.IsDown);
        ui.Game.Host.Pointers.Release(0, finger);
        ui.Game.Step();
        Assert.Equal(0, window.Clicks);
    }

    /// <summary>The pointer slips over the edge of the button.</summary>
    [Theory]
    [InlineData(4, 20, true)]
    [InlineData(4, 40, false)]
    [InlineData(8, 20, false)]
    public void Short_press_just_beside_the_button_clicks(int way, int frames, bool isClick)
    {
        using Interface ui = new();
        var window = ui.Show<Interface.Window>();
        var look = window.Button.Add(new Look());
        ui.Game.Step(60);
        var edge = ui.Game.MiddleOf(window.Button) + new Vector2(window.Button.Require<Placement>().Rect.Width / 2, 0);
        ui.Game.Host.Pointers.Press(0, edge - new Vector2(2, 0));
        ui.Game.Step();
        ui.Game.Host.Pointers.Press(0, edge + new Vector2(way - 2, 0));
        ui.Game.Step(frames - 1);
        Assert.Equal(isClick, look.IsDown);
        ui.Game.Host.Pointers.Release(0, edge + new Vector2(way - 2, 0));
        ui.Game.Step();
        Assert.Equal(isClick ? 1 : 0, window.Clicks);
    }

    [Fact]
    public void Mouse_hover_is_on_one_button_at_a_time_and_a_long_press_is_a_hold()
    {
        using Interface ui = new();
        List<string> heard = [];
        var (left, right) = (Button("left", -300), Button("right", 300));
        ui.Game.Open(new("Screen") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { left, right } });
        ui.Game.Step();
        Hover(ui.Game.MiddleOf(right)); // a new pointer enters nothing
        Hover(ui.Game.MiddleOf(left));
        Hover(ui.Game.MiddleOf(right));
        ui.Press(0, right);
        ui.Game.Step(59);
        Assert.Equal(["right exit", "left enter", "left exit", "right enter", "right down"], heard);
        ui.Game.Step(30);
        ui.Release(0, right);
        ui.Game.Step();
        Assert.Equal(["right hold", "right up"], heard[5..]);

        ui.Press(0, right);
        ui.Game.Step();
        right.Require<Interactable>().IsInteractable = false; // the press must be forgotten when it reacts again
        ui.Game.Step();
        right.Require<Interactable>().IsInteractable = true;
        ui.Game.Step(90);
        ui.Release(0, right);
        ui.Game.Step();
        Assert.Equal(["right down"], heard[7..]);

        void Hover(Vector2 pixels)
        {
            ui.Game.Host.Pointers.Hover(0, pixels);
            ui.Game.Step();
        }

        SceneObject Button(string name, float x)
        {
            Interactable element = new();
            element.OnPointerEnter += () => heard.Add($"{name} enter");
            element.OnPointerExit += () => heard.Add($"{name} exit");
            element.OnPointerDown += () => heard.Add($"{name} down");
            element.OnPointerHold += () => heard.Add($"{name} hold");
            element.OnPointerUp += () => heard.Add($"{name} up");
            element.OnPointerClick += () => heard.Add($"{name} click");
            return new(name) { Components = { Placement.At(0.5f, 0.5f, x, 0, 200, 200), new HitArea(), element } };
        }
    }

    [Fact]
    public void World_object_is_clickable_where_no_window_covers_it()
    {
        using Interface ui = new();
        var clicks = 0;
        Interactable bell = new();
        bell.OnPointerClick += () => clicks++;
        ui.Game.Open(new("Scene")
        {
            Children =
            {
                new("Camera") { Components = { new Camera() } },
                new("Bell") { Transform = { Position = new(1, 0, 10) }, Components = { new SphereShape { Radius = 0.5f }, bell } },
            },
        });
        ui.Game.Step();
        var place = ui.Game.Host.Cameras.Main!.ToPicture(bell.Transform.WorldPosition);
        Click();
        Assert.Equal(1, clicks);
        ui.Show<Interface.Window>();
        ui.Game.Step();
        Click();
        Assert.Equal(1, clicks);

        void Click()
        {
            ui.Game.Host.Pointers.Press(0, new(place.X, place.Y));
            ui.Game.Host.Pointers.Release(0, new(place.X, place.Y));
            ui.Game.Step(3);
        }
    }

    private sealed class Look : Component, IPressLook
    {
        public bool IsDown { get; private set; }

        public void ShowPress(bool isDown) => IsDown = isDown;
    }
}
