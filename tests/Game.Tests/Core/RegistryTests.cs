using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Registry;
using Xunit;

namespace Farshot.Game.Tests.Core;

public class RegistryTests
{
    [Fact]
    public void Removing_a_replaced_object_does_not_remove_its_successor()
    {
        using HeadlessGame game = new();
        game.Host.Install(CoreInstaller.Install);
        var registry = game.Get<DataManager>();
        List<string> told = [];
        IDisposable? listening = null;
        listening = registry.SubscribeToDataUpdates<SceneObject>("Hero", hero =>
        {
            told.Add(hero.Name);
            if (told.Count == 2) listening!.Dispose();
        });

        var first = Open("first");
        var second = Open("second");
        first.Destroy();
        game.Step();
        Assert.Same(second, registry.GetData<SceneObject>("Hero"));
        game.Play(() => registry.WaitUntilSet(["Hero"]));

        second.Destroy();
        game.Step();
        Assert.False(registry.IsSet("Hero"));
        Open("third");
        Assert.Equal(["first", "second"], told);
        Assert.Empty(game.Errors);

        SceneObject Open(string name)
        {
            SceneObject hero = new(name);
            hero.Add(new DataProvider<SceneObject> { Id = "Hero", Value = hero });
            return game.Open(hero);
        }
    }
}
