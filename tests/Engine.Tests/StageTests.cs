using Farshot.Engine.Graphics;
using Xunit;

namespace Farshot.Engine.Tests;

public class StageTests
{
    [Fact]
    public void A_studio_does_not_change_the_light_of_the_world()
    {
        using HeadlessGame game = new();
        game.Host.Install();
        Surroundings evening = new();
        var scene = game.Open(new("Place") { Components = { evening } });
        game.Loop.Enter(() => scene.Children.Add(new("Portrait") { Components = { new Studio { Picture = new(8, 8) } } }));
        game.Step();
        Assert.Same(evening, game.Host.Stage.Surroundings);
    }
}
