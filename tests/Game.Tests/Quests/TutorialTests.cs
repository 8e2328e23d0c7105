using System.Text;
using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Match.Progress;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Quests;

public sealed class TutorialTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Lesson_runs_through_its_anchors_and_never_repeats()
    {
        List<string> ended = [];
        using (var game = Start(new("Hint", "a", "b", "c")))
        {
            var lessons = Lessons(game);
            lessons.OnSequenceComplete += ended.Add;
            var scene = game.Open(new("Scene"));
            var (a, b, late) = (Put(game, scene, "a"), Put(game, scene, "b"), new SceneObject("Late"));
            Assert.Equal((true, false, false), (a.IsActivated, b.IsActivated, lessons.IsAnySequenceActive));
            game.Loop.Enter(b.Complete); // not yet
            game.Loop.Enter(a.Complete);
            Assert.Equal((false, true, true), (a.IsActivated, b.IsActivated, lessons.IsAnySequenceActive));
            game.Loop.Enter(b.Complete);
            var c = Put(game, scene, "c");
            Assert.True(c.IsActivated);
            game.Loop.Enter(c.Complete);
            Assert.Equal((false, true), (lessons.IsAnySequenceActive, lessons.IsSequenceComplete("Hint")));
            game.Loop.Enter(() => lessons.CompleteSequence("Hint"));
            Assert.Equal(["Hint"], ended);
            game.Quit();
        }
        var saved = Encoding.UTF8.GetString(player.Save("Tutorials"));
        Assert.Equal(["Hint"], JObject.Parse(saved)["$values"]!.Values<string>());
        foreach (var save in new[] { saved, "[\"Hint\"]" }) // also that of older versions
        {
            player.PutSave("Tutorials", Encoding.UTF8.GetBytes(save));
            using var again = Start(new("Hint", "a", "b", "c"));
            Assert.False(Put(again, again.Open(new("Scene")), "a").IsActivated);
        }
    }

    [Fact]
    public void Lesson_interrupted_by_quitting_starts_over()
    {
        using (var game = Start(new("Hint", "a", "b")))
        {
            game.Loop.Enter(Put(game, game.Open(new("Scene")), "a").Complete);
            game.Quit();
        }
        using var again = Start(new("Hint", "a", "b"));
        Assert.True(Put(again, again.Open(new("Scene")), "a").IsActivated);
    }

    [Theory]
    [InlineData(false, true, 1, false)] // its first step counts
    [InlineData(true, false, 2, true)]
    public void Sequence_can_be_saved_early_or_never(bool isRepeatable, bool completeOnStart, int steps, bool startsAgain)
    {
        TutorialSequence sequence = new("Hint", "a", "b") { IsRepeatable = isRepeatable, CompleteOnStart = completeOnStart };
        using (var game = Start(sequence))
        {
            var scene = game.Open(new("Scene"));
            foreach (var step in sequence.Steps.Take(steps)) game.Loop.Enter(Put(game, scene, step).Complete);
            game.Quit();
        }
        using var again = Start(sequence);
        Assert.Equal(startsAgain, Put(again, again.Open(new("Scene")), "a").IsActivated);
    }

    [Fact]
    public void Changes_of_a_lesson_step_are_reverted_even_if_its_scene_closes()
    {
        Switch change = new();
        using var game = Start(new("Hint", "a"));
        var scene = game.Open(new("Scene"));
        var anchor = Put(game, scene, "a", change);
        game.Loop.Enter(() => scene.Active = false);
        Assert.Equal((0, 1), (change.On, change.Times));
        game.Loop.Enter(() => scene.Active = true);
        Assert.Equal((1, 2), (change.On, change.Times)); // it waits for the player, and starts from its beginning
        game.Loop.Enter(scene.Destroy);
        game.Step();
        Assert.Equal(0, change.On);
    }

    [Theory]
    [InlineData("")]
    [InlineData("[not JSON")]
    public void Player_with_wins_from_older_versions_skips_the_first_lessons(string save)
    {
        using (var game = player.Start())
        {
            Assert.False(Lessons(game).IsFirstLoadSequenceComplete);
            game.Loop.Enter(() => game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular));
            game.Quit();
        }
        if (save.Length > 0) player.PutSave("Tutorials", Encoding.UTF8.GetBytes(save));
        using var again = player.Start();
        Assert.True(Lessons(again).IsFirstLoadSequenceComplete);
    }

    private static TutorialManager Lessons(HeadlessGame game) => game.Get<TutorialManager>();

    private HeadlessGame Start(TutorialSequence sequence)
    {
        HeadlessGame game = new(data: player.Saves);
        game.Host.Install(GameScope.Install, services => services.Add(new TutorialConfig("Tutorials", new("First", "1"), new("Tasks", "2"), sequence)));
        return game;
    }

    private static TutorialStepAnchor Put(HeadlessGame game, SceneObject scene, string step, params ITutorialStepBehavior[] behaviors)
    {
        TutorialStepAnchor anchor = new() { Id = step, Behaviors = behaviors };
        game.Loop.Enter(() => scene.Children.Add(new(step) { Components = { anchor } }));
        return anchor;
    }

    private sealed class Switch : ITutorialStepBehavior
    {
        public int On { get; private set; }
        public int Times { get; private set; }

        public void Activate() => (On, Times) = (On + 1, Times + 1);
        public void Deactivate() => On--;
    }
}
