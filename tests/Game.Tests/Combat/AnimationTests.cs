using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Characters;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class AnimationTests
{
    [Fact]
    public void What_waves_now_and_then_keeps_its_pace_when_it_was_hidden_for_a_moment()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        Animator animator = new() { Machine = new(new StateLayer("Wave") { States = [new("Wave") { Events = [new(0.5f, "wave")] }] }) };
        SceneObject button = new("Button") { Components = { animator, new AnimationDelayedStartup { Delay = 2, StartDelay = 1 } } };
        var waves = 0;
        animator.EventReached += _ => waves++;
        game.Open(button);
        game.Step(90);
        game.Loop.Enter(() => button.Active = false);
        game.Step();
        game.Loop.Enter(() => button.Active = true);
        var before = waves;
        game.Step(10 * 60);
        Assert.Equal(6, waves - before); // once by itself, then after 1, 3, 5, 7 and 9 seconds
    }
}
