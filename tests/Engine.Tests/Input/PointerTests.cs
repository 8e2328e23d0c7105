using System.Numerics;
using Farshot.Engine.Input;
using Xunit;

namespace Farshot.Engine.Tests.Input;

public class PointerTests
{
    private readonly HeadlessGame game = new();
    private readonly List<string> seen = [];

    public PointerTests() => game.Host.Pointers.Changed += pointer => seen.Add($"{pointer.Id} {pointer.Phase} {pointer.Pixels.X}");

    private Pointers Pointers => game.Host.Pointers;

    private string Play(int frames)
    {
        seen.Clear();
        game.Step(frames);
        return string.Join(", ", seen);
    }

    [Fact]
    public void Pointer_reports_a_press_from_begin_to_end()
    {
        Pointers.Hover(0, new(1, 0));
        Assert.Equal("0 Hovering 1", Play(3));
        Pointers.Press(0, new(2, 0));
        Assert.Equal("0 Began 2", Play(2));
        Assert.Equal(PointerPhase.Held, Pointers[0]!.Value.Phase);
        Pointers.Press(0, new(3, 0));
        Pointers.Press(0, new(5, 0));
        Assert.Equal("0 Moved 5", Play(1));
        Assert.Equal(new Vector2(3, 0), Pointers[0]!.Value.Delta);
        Pointers.Release(0, new(6, 0));
        Assert.Equal("0 Ended 6", Play(2));
        Assert.Null(Pointers[0]);
    }

    [Fact]
    public void Taps_shorter_than_a_frame_are_not_lost()
    {
        for (var tap = 1; tap <= 2; tap++)
        {
            Pointers.Press(0, new(tap, 0));
            Pointers.Release(0, new(tap, 0));
        }
        Pointers.Press(3, new(9, 0));
        Assert.Equal("0 Began 1, 3 Began 9", Play(1));
        Assert.Equal("0 Ended 1, 0 Began 2, 0 Ended 2", Play(9));
    }

    [Fact]
    public void Press_is_cancelled_when_the_window_loses_it()
    {
        Pointers.Press(0, new(1, 0));
        Pointers.Press(1, new(2, 0));
        Play(1);
        Pointers.Release(1, new(2, 0));
        Pointers.CancelAll();
        Pointers.Release(0, new(1, 0)); // the late release
        Assert.Equal("0 Cancelled 1, 1 Ended 2, 0 Hovering 1", Play(4));
    }

    [Fact]
    public void Strongest_rumble_pulse_plays_until_its_end()
    {
        var gamepads = game.Host.Gamepads;
        gamepads.Pulse(0.2f, 0.1f, 0.5f);
        gamepads.Pulse(1, 0, 0.1f);
        Assert.Equal((1, 0.1f), gamepads.Rumble);
        game.Step(7);
        Assert.Equal((0.2f, 0.1f), gamepads.Rumble);
        game.Step(30);
        Assert.Equal((0, 0), gamepads.Rumble);
        gamepads.Pulse(1, 1, 0.1f);
        game.Loop.Enter(() => game.Host.Lifecycle.IsPaused = true); // in the background: no frame follows that would end it
        gamepads.Pulse(1, 1, 0.1f); // in the last frame
        Assert.Equal((0, 0), gamepads.Rumble);
    }
}
