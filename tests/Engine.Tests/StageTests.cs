/*
 * Checks that a Studio leaves the surroundings of the world alone, and that calm studios share the
 * drawing work. Each test opens a scene, steps the game and reads what the host's Stage or Cameras
 * hold after the frame.
 */
using Farshot.Engine.Graphics;
using Xunit;

namespace Farshot.Engine.Tests;

public class StageTests
{
    [Fact]
    public void Studio_does_not_change_the_light_of_the_world()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        Surroundings evening = new();
        var scene = game.Open(new("Place") { Components = { evening } });
        // The studio joins a scene whose surroundings are already in place, where it could
        // displace them.
        game.Loop.Enter(() => scene.Children.Add(new("Portrait") { Components = { new Studio { Picture = new(8, 8) } } }));
        game.Step();
        Assert.Same(evening, game.Host.Stage.Surroundings);
    }

    [Fact]
    public void Static_studios_take_turns_after_their_first_picture()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        game.Open(new("Pair") { Children = { Calm("Player"), Calm("Opponent") } });
        List<int> drawn = [];
        for (var frame = 0; frame < 5; frame++)
        {
            game.Step();
            drawn.Add(game.Host.Cameras.Drawing.Count);
        }
        // Neither studio has a picture in the first frame, so both draw; after that a single one
        // draws in each frame.
        Assert.Equal([2, 1, 1, 1, 1], drawn);

        static SceneObject Calm(string name) => new(name) { Components = { new Studio { Picture = new(8, 8), IsCalm = true } } };
    }
}
