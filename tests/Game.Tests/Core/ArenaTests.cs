using Farshot.Engine;
using Farshot.Engine.Navigation;
using Farshot.Game.Core.Arenas;
using Xunit;

namespace Farshot.Game.Tests.Core;

/// <summary>Navigation of the shipped arenas: fighters must be able to reach all spots that they may move to.</summary>
public sealed class ArenaTests
{
    public static TheoryData<string> Names => [.. ArenaLoader.Names];

    [Theory, MemberData(nameof(Names))]
    public void Fighters_can_reach_every_spot_of_their_side(string name)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        SceneObject? scene = null;
        game.Play(async () => scene = await game.Get<ArenaLoader>().Build(name));
        var arena = game.Open(scene!).Require<Arena>();
        game.Step();

        var ground = game.Get<Ground>();
        foreach (var spots in new[] { arena.PlayerSpots, arena.EnemySpots })
        {
            Assert.Equal(5, spots.Count);
            foreach (var spot in spots)
            {
                Assert.Equal(spot.Y, ground.HeightAt(spot.X, spot.Z, spot.Y) ?? float.NaN, 0.02f);
                var (status, points) = ground.FindPath(spots[0], spot);
                Assert.True(status is PathStatus.Complete, $"{spot} is cut off; one gets as far as {points[^1].Position}");
            }
        }
        Assert.Empty(game.Errors);
    }
}
