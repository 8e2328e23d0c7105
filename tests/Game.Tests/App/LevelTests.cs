using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Navigation;
using Farshot.Game.App.Levels;
using Farshot.Game.Core.Arenas;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class LevelTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public LevelTests() => game.Host.Install(GameScope.Install);

    private LevelDatabase Ladder => game.Host.Services.Get<LevelDatabase>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Opponents_of_every_level_begin_in_sight_of_each_other()
    {
        Assert.Equal(56, Ladder.Levels.Count);
        foreach (var level in Ladder.Levels)
        {
            SceneObject? scene = null;
            game.Play(async () => scene = await level.LoadingData.LoadingParameters[0].Template!.Build(default));
            var arena = game.Open(scene!).Require<Arena>();
            var eyes = arena.PlayerStart.At + new Vector3(0, 1.5f, 0);
            var way = arena.EnemyStart.At + Vector3.UnitY - eyes;
            // Wherever the opponent's land lies: from every spot one can aim at every other, and the camera sees both.
            foreach (var place in arena.EnemySpots)
            {
                Assert.Equal(place.Y, game.Host.Services.Get<Ground>().HeightAt(place.X, place.Z, place.Y) ?? float.NaN, 0.02f);
                Assert.All(arena.PlayerSpots, spot => Assert.InRange(new Vector2(place.X - spot.X, place.Z - spot.Z).Length(), 25, 45));
            }
            Assert.Null(game.Host.Physics.Raycast(eyes, Vector3.Normalize(way), way.Length() - 0.4f)?.Object.Path);
            scene!.Destroy();
            game.Step();
        }
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("""[{"a":"mi2","b":{"b":140,"c":-1}},{"a":"mi1"},{"a":"nowhere"}]""", "mi2 mi1")]
    [InlineData("""[{"a":"nowhere"},{"a":"elsewhere"}]""", null)]
    [InlineData("""[{"a":"mi2","b":{"b":"much"}}]""", null)]
    [InlineData("[]", null)]
    public void A_served_list_counts_only_when_it_leaves_levels_to_play(string served, string? expected)
    {
        var before = string.Join(" ", Ladder.Levels.Select(static level => level.Id));
        game.Loop.Enter(() => Ladder.ApplyDataFromJson(served, static _ => true));
        Assert.Equal(expected ?? before, string.Join(" ", Ladder.Levels.Select(static level => level.Id)));
        Assert.InRange(Ladder.GetLevelById("mi2")!.HitChance, 0, 100);
        Assert.Equal(0.1f, Ladder.GetLevelById("mi2")!.MissHitChanceMultiplier);
    }

    [Fact]
    public void The_list_can_be_taken_out_changed_and_served()
    {
        var json = Ladder.ExportToJson();
        Assert.DoesNotContain("null", json);
        var last = Ladder.Levels[^1];
        last.HitChance = 99;
        game.Loop.Enter(() => Ladder.ApplyDataFromJson(json, static _ => true));
        Assert.Equal(56, Ladder.Levels.Count);
        Assert.NotEqual(99, last.HitChance);
    }
}
