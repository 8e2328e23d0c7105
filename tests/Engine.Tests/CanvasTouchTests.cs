using System.Numerics;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Engine.Text;
using Xunit;

namespace Farshot.Engine.Tests;

public sealed class CanvasTouchTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly SceneObject screen = new("Screen") { Components = { Placement.Fill(), new CanvasLayer() } };

    public CanvasTouchTests()
    {
        game.Host.Install();
        game.World.Open(screen);
    }

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    [Fact]
    public void List_takes_over_a_drag_from_its_button_and_springs_back()
    {
        var clicks = 0;
        SceneObject list = new("List") { Components = { Placement.Sized(1000, 1000), new Mask(), new HitArea() } };
        SceneObject content = new("Content")
        {
            Components =
            {
                new Placement { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = default, Fit = Fit.Height },
                new VerticalGroup { FillsAcross = true },
            },
        };
        var view = list.Add(new ScrollView { Content = content.Get<Placement>() });
        for (var i = 0; i < 20; i++)
        {
            Clickable button = new();
            button.Clicked += () => clicks++;
            content.Children.Add(new($"Row {i}") { Components = { Placement.Sized(100, 200), new HitArea(), button } });
        }
        list.Children.Add(content);
        screen.Children.Add(list);

        Drag(new(540, 900), new(540, 900));
        Assert.Equal(1, clicks);

        Drag(new(540, 600), new(540, 1200)); // up, quickly
        Assert.Equal(1, clicks);
        Assert.True(view.Velocity.Y > 500);
        var letGo = view.Progress.Y;
        game.Step(60);
        Assert.InRange(view.Progress.Y, 0.05f, letGo - 0.05f); // inertia

        view.Progress = new(0, 1);
        Drag(new(540, 600), new(540, 1200), rest: 24); // a mouse at rest reports nothing
        letGo = view.Progress.Y;
        game.Step(60);
        Assert.Equal(letGo, view.Progress.Y, 0.02f);

        view.Progress = new(0, 1);
        Drag(new(540, 1300), new(540, 900)); // beyond the start
        Assert.True(view.Progress.Y > 1.01f);
        game.Step(120);
        Assert.Equal(1, view.Progress.Y, 0.001f);

        var last = content.Children[19].Transform.Placement!;
        game.Loop.Enter(() => view.BringIntoView(last));
        game.Step(30);
        Assert.Equal(0, view.Progress.Y, 0.001f);
        Assert.Equal(960 - 500 + 100, last.Transform.WorldPosition.Y, 0.01f);

        while (content.Children.Count > 1) content.Children[^1].Destroy(); // shorter than the window
        game.Step();
        view.Progress = new(0, 1);
        Assert.Equal(960 + 500 - 100, content.Children[0].Transform.WorldPosition.Y, 0.01f);
    }

    [Fact]
    public void Slider_follows_a_drag_in_steps()
    {
        SceneObject knob = new("Knob") { Components = { Placement.Sized(50, 50) } };
        SceneObject bar = new("Slider") { Components = { Placement.Sized(400, 50), new HitArea() }, Children = { knob } };
        var slider = bar.Add(new Slider { Most = 10, Step = 1, Knob = knob.Get<Placement>() });
        screen.Children.Add(bar);

        Drag(new(540, 960), new(540 + 93, 990));
        Assert.Equal(7, slider.Value);
        Assert.Equal(540 + 80, knob.Transform.WorldPosition.X, 0.01f);

        screen.Add(new Group { IsInteractable = false });
        Drag(new(400, 960), new(400, 960));
        Assert.Equal(7, slider.Value);
    }

    [Fact]
    public void Input_field_takes_typed_text_until_it_loses_the_focus()
    {
        SceneObject text = new("Text") { Components = { Placement.Fill(), new Label() } };
        SceneObject box = new("Field") { Components = { Placement.Sized(400, 80), new HitArea() }, Children = { text } };
        var field = box.Add(new InputField { Label = text.Get<Label>(), MostLetters = 8 });
        screen.Children.Add(box);
        string? submitted = null;
        field.Submitted += value => submitted = value;

        Type("unheard");
        Drag(new(540, 960), new(540, 960));
        Type("Ro<b>");
        Press(Key.Left, Key.Backspace, Key.Home);
        Type("Mr. Robinson"); // too long
        Assert.Equal("Mr. Ro<>", field.Text);
        Assert.Null(submitted);

        Drag(new(100, 100), new(100, 100));
        Type("unheard");
        Assert.Equal("Mr. Ro<>", submitted);
    }

    [Fact]
    public void Input_field_edits_an_emoji_as_one_letter()
    {
        SceneObject box = new("Field") { Components = { Placement.Sized(400, 80), new HitArea() } };
        var field = box.Add(new InputField());
        screen.Children.Add(box);
        Drag(new(540, 960), new(540, 960));
        Type("A🏹👩‍🚀B");
        Press(Key.Left, Key.Backspace);
        Assert.Equal("A🏹B", field.Text);
        Press(Key.Left, Key.Delete);
        Assert.Equal("AB", field.Text);
    }

    [Fact]
    public void Caret_follows_a_text_that_shrinks_to_fit()
    {
        SceneObject caret = new("Caret") { Components = { Placement.At(0, 0.5f, 0, 0, 4, 40) } };
        Label label = new() { Style = new(40) { MinSize = 10, Side = TextSide.Left } };
        SceneObject text = new("Text") { Components = { Placement.Fill(), label }, Children = { caret } };
        SceneObject box = new("Field") { Components = { Placement.Sized(200, 80), new HitArea() }, Children = { text } };
        box.Add(new InputField { Label = label, Caret = caret.Require<Placement>() });
        screen.Children.Add(box);

        Drag(new(540, 960), new(540, 960));
        Type("Maximiliane-Alex");
        Assert.InRange(caret.Require<Placement>().Position.X, 190, 201);
        Assert.Equal(label.DrawnSize.X, caret.Require<Placement>().Position.X, 2f);
    }

    [Fact]
    public void Simulated_click_reaches_the_nearest_button_above_what_lies_there()
    {
        var clicks = 0;
        Clickable button = new();
        button.Clicked += () => clicks++;
        screen.Children.Add(new("Button")
        {
            Components = { Placement.Sized(200, 200), button },
            Children = { new("Icon") { Components = { Placement.Sized(100, 100), new HitArea() } } },
        });
        game.Step();
        var input = game.Host.Services.Get<CanvasInput>();
        game.Loop.Enter(() => input.SimulatePointerClick(game.Host.Canvas.ToPixels(new(540, 960))));
        game.Loop.Enter(() => input.SimulatePointerClick()); // without a mouse: the corner, where nothing lies
        Assert.Equal(1, clicks);
    }

    private void Type(string text)
    {
        game.Host.Keyboard.Type(text);
        game.Step();
    }

    private void Press(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys) game.Host.Keyboard.Press(key);
        game.Step();
    }

    private void Drag(Vector2 from, Vector2 to, int rest = 0)
    {
        for (var i = 0; i <= 6; i++)
        {
            game.Host.Pointers.Press(0, game.Host.Canvas.ToPixels(Vector2.Lerp(from, to, i / 6f)));
            game.Step();
        }
        game.Step(rest);
        game.Host.Pointers.Release(0, game.Host.Canvas.ToPixels(to));
        game.Step();
    }
}
