using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;
using Farshot.Game.App.Levels;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Match.Ladder;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class LevelTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public LevelTests() => game.Host.Install(GameScope.Install);

    private LevelDatabase Ladder => game.Get<LevelDatabase>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Fighters_of_every_level_see_each_other_and_aims_differ()
    {
        const float Resting = 15; // degrees of a shot without aiming
        Dictionary<string, (float Feet, float Head)> aims = [];
        foreach (var level in Ladder.Levels)
        {
            SceneObject? scene = null;
            game.Play(async () => scene = await level.LoadingData.LoadingParameters[0].Template!.Build(default));
            var arena = game.Open(scene!).Require<Arena>();
            var eyes = arena.PlayerStart.At + new Vector3(0, 1.5f, 0);
            var way = arena.EnemyStart.At + Vector3.UnitY - eyes;
            aims.Add(level.Id, (AimAt(arena, 0.1f), AimAt(arena, 1.7f)));
            // Wherever the opponent's ground is: from every position the other fighter can be hit, and the camera sees both.
            foreach (var place in arena.EnemySpots)
            {
                Assert.Equal(place.Y, game.Get<Ground>().HeightAt(place.X, place.Z, place.Y) ?? float.NaN, 0.02f);
                Assert.All(arena.PlayerSpots, spot => Assert.InRange(new Vector2(place.X - spot.X, place.Z - spot.Z).Length(), 25, 45));
            }
            Assert.Null(game.Host.Physics.Raycast(eyes, Vector3.Normalize(way), way.Length() - 0.4f)?.Object.Path);
            scene!.Destroy();
            game.Step();
        }
        var order = Enumerable.Range(0, 30).Select(wins => aims[game.Get<ArenaLevels>().Find(wins)!.Id]).ToList();
        Assert.InRange(Resting, order[0].Feet, order[0].Head); // the first duel is easy
        for (var wins = 1; wins < order.Count; wins++)
        {
            Assert.NotInRange(Resting, order[wins].Feet, order[wins].Head);
            Assert.True(order[wins].Feet > order[wins - 1].Head || order[wins].Head < order[wins - 1].Feet, $"After {wins} wins the same aim hits once more.");
        }
        Assert.Empty(game.Errors);

        // The string lets go before the chest, at 25 metres a second.
        static float AimAt(Arena arena, float height)
        {
            var way = arena.EnemyStart.At - arena.PlayerStart.At;
            return Flight.Angles(new Vector2(way.X, way.Z).Length() - 0.68f, way.Y + height - 1.33f, 25)!.Value.Flat;
        }
    }

    [Theory]
    [InlineData("""[{"a":"mi2","b":{"b":140,"c":-1}},{"a":"mi1"},{"a":"nowhere"}]""", "mi2 mi1")]
    [InlineData("""[{"a":"nowhere"},{"a":"elsewhere"}]""", null)]
    [InlineData("""[{"a":"mi2","b":{"b":"much"}}]""", null)]
    [InlineData("[]", null)]
    public void Served_level_list_is_ignored_if_it_leaves_no_levels(string served, string? expected)
    {
        var before = string.Join(" ", Ladder.Levels.Select(static level => level.Id));
        game.Loop.Enter(() => Ladder.ApplyDataFromJson(served, static _ => true));
        Assert.Equal(expected ?? before, string.Join(" ", Ladder.Levels.Select(static level => level.Id)));
        var level = Ladder.GetLevelById("mi2")!;
        Assert.Equal(expected is null ? (16, 0.1f) : (140, -1), (level.HitChance, level.MissHitChanceMultiplier));
    }

    [Fact]
    public void Level_list_can_be_exported_changed_and_imported()
    {
        var json = Ladder.ExportToJson();
        Assert.DoesNotContain("null", json);
        var count = Ladder.Levels.Count;
        var last = Ladder.Levels[^1];
        last.HitChance = 99;
        game.Loop.Enter(() => Ladder.ApplyDataFromJson(json, static _ => true));
        Assert.Equal(count, Ladder.Levels.Count);
        Assert.NotEqual(99, last.HitChance);
    }
}
