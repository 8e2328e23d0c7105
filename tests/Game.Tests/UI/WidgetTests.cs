using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.UI;

public class WidgetTests
{
    [Fact]
    public void One_of_several_buttons_stays_the_chosen_one()
    {
        using Interface ui = new();
        Button[] buttons = [.. Enumerable.Range(0, 3).Select(static index => Buttons.Choice(WeaponIcons.Bow, $"{index}", isSelected: index == 0).Require<Button>())];
        SelectablesHandler handler = new() { Selectables = [.. buttons] };
        SceneObject group = new("Group") { Components = { Placement.Fill(), new CanvasLayer(), new HorizontalGroup(), handler } };
        foreach (var button in buttons) group.Children.Add(button.Object);
        ui.Game.Open(group);
        Assert.True(buttons[0].SelectedState!.Active);

        foreach (var choice in new[] { 1, 1, 2 }) ui.Tap(buttons[choice].Object);
        ui.Game.Loop.Enter(() => (group.Active, group.Active) = (false, true));
        Assert.Same(buttons[2], handler.CurrentSelectable);
        Assert.Equal([false, false, true], buttons.Select(static button => button.SelectedState!.Active));
    }

    [Fact]
    public void Animated_widgets_look_as_their_numbers_say()
    {
        using Interface ui = new();
        Animator animator = new()
        {
            Machine = new(
                new StateLayer("Press") { States = [new("Normal"), new("Pressed")], FromAny = [Into("Normal", "State", 1), Into("Pressed", "State", 2)] },
                new StateLayer("Card") { States = [new("Hidden"), new("Shown")], FromAny = [Into("Hidden", UiStateMachine.Parameter, 0), Into("Shown", UiStateMachine.Parameter, 1)] }),
        };
        var looks = new UiStateMachine { Animator = animator };
        SceneObject card = new("Card") { Components = { Placement.Fill(), new CanvasLayer(), new HitArea(), animator, looks, new AnimatedButton { Animator = animator } } };
        ui.Game.Open(card);
        ui.Game.Loop.Enter(() => looks.SetState(1));
        ui.Press(0, card);
        ui.Game.Step(5);
        Assert.Equal(("Pressed", "Shown", 1), (animator.StateOf(), animator.StateOf(1), looks.State));
        ui.Release(0, card);
        ui.Game.Step(5);
        Assert.Equal("Normal", animator.StateOf());

        static Transition Into(string state, string parameter, int number) => new(state, Condition.Is(parameter, number)) { Seconds = 0 };
    }

    [Theory]
    [InlineData(200, 10, true)]
    [InlineData(60, 10, false)]
    [InlineData(200, 40, false)] // too slow
    public void A_quick_long_wipe_is_told_with_its_direction(int way, int frames, bool isSwipe)
    {
        using Interface ui = new();
        List<Vector2> swipes = [];
        Swipeable area = new();
        area.OnSwiped += swipes.Add;
        ui.Game.Open(new("Area") { Components = { Placement.Fill(), new CanvasLayer(), new HitArea(), area } });
        ui.Game.Step();
        var finger = ui.Game.MiddleOf(area.Object);
        for (var frame = 0; frame <= frames; frame++)
        {
            ui.Game.Host.Pointers.Press(0, finger + new Vector2(way * frame / (float)frames, 0));
            ui.Game.Step();
        }
        ui.Game.Host.Pointers.Release(0, finger + new Vector2(way, 0));
        ui.Game.Step();
        Assert.Equal(isSwipe ? [Vector2.UnitX] : [], swipes);
    }

    /// <summary>The steps set the ceiling (m), what comes next (n) and the value (v).</summary>
    [Theory]
    [InlineData("v0.7", 0, 0, 0)]
    [InlineData("m0.8 n0.6 v0.7", 0.6f, 0.6f, 0.8f)]
    [InlineData("m0.8 n0.9 v0.7 m0.5 m0.9", 0.5f, 0.5f, 0.9f)]
    [InlineData("m1.4 n2 v2", 1, 1, 1)]
    [InlineData("m0.8 n0.6 v0.4 m-0.2", 0, 0, 0)]
    public void No_part_of_a_growth_bar_passes_the_next(string steps, float value, float next, float most)
    {
        var bar = Bars.Growth(400, 40).Require<NextStateFloatingMaxProgressBar>();
        List<float> told = [];
        bar.OnValueChanged += told.Add;
        foreach (var step in steps.Split(' '))
        {
            var amount = float.Parse(step[1..], System.Globalization.CultureInfo.InvariantCulture);
            Action<float> set = step[0] switch { 'm' => bar.SetMaxValue, 'n' => bar.SetNextStateLevel, _ => bar.SetValue };
            set(amount);
        }
        Assert.Equal((value, next, most), (bar.ValueBar.FillAmount, bar.NextStateBar.FillAmount, bar.MaxValueBar.FillAmount));
        Assert.Equal(steps.Count(static letter => letter is 'n' or 'v'), told.Count);
    }
}
