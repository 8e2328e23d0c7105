using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Match.Progress;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class LessonTests
{
    [Fact]
    public void A_lesson_leads_to_the_new_tasks_and_ends_there()
    {
        using MenuGame game = new(11, isTaught: false);
        WaitForLesson(game);
        game.Game.Click(game.TabOf(GameState.DailyTasks));
        game.StepUntil(() => game.States.CurrentState is GameState.DailyTasks);
        WaitForLesson(game); // the first task
        game.Game.Click(game.Game.World.GetAll<Landmark>().Single(static place => place.Name == "DailyTasks.First").Object);
        AssertOver(game);
    }

    [Fact]
    public void Whoever_does_something_else_gets_that_and_is_left_in_peace()
    {
        using MenuGame game = new(11, isTaught: false);
        WaitForLesson(game);
        game.Game.Click("DUEL!");
        AssertOver(game);
        game.StepUntil(() => game.States.CurrentState is GameState.Match);
        Assert.Equal(GameState.Match, game.States.CurrentState);
    }

    [Fact]
    public void Whoever_comes_back_to_the_lobby_in_the_middle_has_heard_enough()
    {
        using MenuGame game = new(11, isTaught: false);
        WaitForLesson(game);
        game.Game.Click(game.TabOf(GameState.DailyTasks));
        game.Do(() => game.States.SetState(GameState.MainMenu)); // faster than the lesson
        game.StepUntil(() => game.Get<SchedulerSystem>().IsInIdle(true));
        AssertOver(game);
    }

    [Fact]
    public void The_store_says_how_many_wins_open_it_and_opens_when_they_are_there()
    {
        using MenuGame game = new(2, isTaught: false);
        game.Game.Click(game.TabOf(GameState.Store));
        Assert.True(game.Game.Shows("Opens after 3 wins"));
        Assert.Equal(GameState.MainMenu, game.States.CurrentState);
        game.Do(() => game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular));
        game.Do(() => game.States.SetState(GameState.Match));
        game.Game.Step(60);
        game.Do(() => game.States.SetState(GameState.MainMenu));
        game.StepUntil(() => game.States.IsMainMenuReady);
        game.Game.Click(game.TabOf(GameState.Store));
        game.StepUntil(() => game.States.CurrentState is GameState.Store);
        Assert.Equal(GameState.Store, game.States.CurrentState);
    }

    private static void WaitForLesson(MenuGame game)
    {
        game.StepUntil(() => game.Game.World.GetAll<MenuLesson>().Count == 1);
        Assert.Single(game.Game.World.GetAll<MenuLesson>());
        Assert.False(game.Get<SchedulerSystem>().IsInIdle(false)); // nothing else comes meanwhile
    }

    private static void AssertOver(MenuGame game)
    {
        game.Game.Step(5);
        Assert.Empty(game.Game.World.GetAll<MenuLesson>());
        Assert.Equal((false, true), (game.Get<TutorialManager>().IsAnySequenceActive, game.Get<TutorialManager>().IsSequenceComplete("DailyTasks")));
        Assert.Empty(game.Game.Errors);
    }
}
