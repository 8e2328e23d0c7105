using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.Chests;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Match;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features;

/// <summary>A whole week of World Clash from the player's view, beginning on a Thursday.</summary>
public sealed class WorldClashWeekTests
{
    [Fact]
    public void World_Clash_week_runs_from_team_selection_to_rewards_and_the_next_week()
    {
        using LadderGame game = new();
        var saves = game.Get<WorldClashEventSaveManager>();
        var (controller, model, inventory) = (game.Get<WorldClashLifecycleController>(), game.Get<WorldClashDataModel>(), game.Get<InventoryManager>());
        game.Get<RemoteConfigsManager>().Change<WorldClashMainConfig>(static config => config with { UnlockWinsCount = 1 });
        game.Get<RemoteConfigsManager>().ChangeVariant<WorldClashMissionRewardsConfigsStorage, WorldClashMissionRewardsConfig>(static _ => new()
        {
            Missions =
            [
                new(MissionType.SingleBooster, 10, [new(Constants.Currencies.Gems, 25)]),
                new(MissionType.HighScore, 1000, [new(Constants.Currencies.Money, 700), new("Silver Chest")]),
            ],
        });
        game.Play(async () =>
        {
            await Win();
            await game.Tap((await Screen<WorldClashTutorialView>()).CloseButtons[^1]);
            var week = saves.SaveData.Id;
            await game.Tap((await Screen<WorldClashTeamSelectionView>()).CloseButton); // not yet
            await game.WaitForLobby();
            game.Game.Loop.Enter(controller.CheckState); // as at each return to the lobby
            Assert.Equal(week, saves.SaveData.Id);
            await OpenEvent();
            var teams = await Screen<WorldClashTeamSelectionView>();
            await game.Tap(teams.Second.Button);
            await game.Tap(teams.First.Button); // the player cancels
            await game.Tap(teams.StartButton);
            await game.Tap((await Screen<WorldClashCompetitionWaitView>()).CloseButton);
            await game.WaitForLobby();

            game.Game.Clock.Advance(15.5 * 3600); // Friday morning: the competition has begun
            await game.LeaveLobby();
            var points = inventory.LeaguesPointsWallet.Balance;
            await Win();
            points = inventory.LeaguesPointsWallet.Balance - points;
            await game.Tap((await Screen<WorldClashRewardsView>()).CloseButton); // a mission is done
            await game.WaitForLobby();
            await OpenEvent();
            var board = await Screen<WorldClashLeaderboardView>();
            Assert.Equal($"{points:N0}", board.OwnRow.Score.Text);
            Assert.True(points > 0 && model.Player!.OnFirstTeam);

            game.Game.Clock.Advance(76 * 3600);
            var (money, gems) = (inventory.MoneyWallet.Balance, inventory.GemsWallet.Balance);
            await game.Tap((await Screen<WorldClashRewardsView>()).ClaimButton);
            await Wait.Until(() => game.Get<UIService>().TryGetScreen<ChestShow>() is not null);
            while (game.Get<UIService>().TryGetScreen<ChestShow>() is { } chest)
            {
                Assert.NotNull(game.Get<UiManager>().GetUiElement<WorldClashRewardsView>()); // it is still open
                await game.Tap((chest.CloseButton.Object.IsActiveInTree ? chest.CloseButton : chest.NextCardButton).Object);
                await Wait.Seconds(0.3);
            }
            await game.WaitForLobby();
            Assert.True(inventory.MoneyWallet.Balance >= money + 700 && inventory.GemsWallet.Balance >= gems + 25);
            Assert.Equal((EventState.Inactive, null), (controller.State, model.Player));
            await OpenEvent(); // nothing to open between two weeks
            await Wait.Seconds(1);
            Assert.Null(game.Get<UiManager>().GetUiElement<WorldClashTutorialView>());

            game.Game.Clock.Advance(3 * 24 * 3600);
            await Screen<WorldClashTutorialView>();
            Assert.NotEqual(week, saves.SaveData.Id);
        });
        Assert.Empty(game.Game.Errors);

        async Task Win()
        {
            await game.PlayMatch(hitChance: 0);
            await game.Continue();
        }

        Task OpenEvent() => game.Tap(game.Game.World.GetAll<WorldClashTile>().Single().Object.Require<Button>());

        async Task<T> Screen<T>() where T : AwaitableScreen
        {
            await Wait.Until(() => game.Get<UiManager>().GetUiElement<T>() is not null);
            return game.Get<UiManager>().GetUiElement<T>()!;
        }
    }

    [Fact]
    public void Reports_of_a_late_participant_have_the_start_and_the_final_score()
    {
        using MenuGame menu = new(wins: 40);
        menu.Get<RemoteConfigsManager>().Change<WorldClashMainConfig>(static config => config with { UnlockWinsCount = 20 });
        menu.Game.Clock.Advance(15.5 * 3600); // Friday morning: the competition has begun
        menu.Do(() =>
        {
            menu.Get<WorldClashLifecycleController>().SetStarted();
            menu.Get<WorldClashDataModel>().RegisterPlayer(onFirstTeam: false);
            menu.Get<WorldClashDataModel>().ContributePlayerScore(5000);
        });
        menu.Game.Clock.Advance(76 * 3600);
        menu.Do(menu.Get<WorldClashLifecycleController>().CheckState);
        menu.StepUntil(() => Reports("wc.mission_complete").Any());
        Assert.Equal("5000", (string?)Reports("wc.mission_complete").Single()["lb_score"]);
        Assert.Single(Reports("wc.competition_start"));

        IEnumerable<JObject> Reports(string name) =>
            File.ReadLines(menu.Get<DataFolder>().PathOf("events.jsonl")).Select(JObject.Parse).Where(line => (string?)line["event"] == name);
    }

    [Fact]
    public void Boost_doubles_the_league_points_but_not_the_team_score()
    {
        using var menu = Join();
        var (points, player) = (menu.Get<ILeaguesExperienceHandler>(), menu.Get<WorldClashDataModel>().Player!);
        menu.Do(() => points.AddExp(10_000_000, new("Battle"))); // no more points are available
        menu.Game.Clock.Advance(60);
        menu.Game.Step(300);
        menu.Do(() =>
        {
            points.ClearTemporaryExp();
            points.AddTemporaryExp(45);
            Assert.Equal(2, menu.Get<IWorldClash>().MultiplyLeaguePoints());
            points.AddExp(5, new("Video", SubPlacements.DoubleButton));
            points.AddExp(6, new("Video", SubPlacements.DoubleButton));
            points.AddExp(1000, TransactionPayload.Default); // leagues need more points than before; the player keeps the place
        });
        Assert.Equal(90, points.TemporaryExp);
        Assert.Equal([10_000_000, 2, 3], player.ScoreEntries.Select(static entry => entry.Score));
    }

    [Fact]
    public void Team_selection_closes_when_the_computer_slept_into_the_next_week()
    {
        using var menu = Join();
        menu.Do(() =>
        {
            menu.Get<WorldClashDataModel>().ReInitialize();
            menu.Get<WorldClashFlow>().Enter().Forget();
        });
        menu.Game.Clock.Advance(7 * 24 * 3600);
        menu.Game.Step(60);
        Assert.Null(menu.Get<UiManager>().GetUiElement<WorldClashTeamSelectionView>());
    }

    [Fact]
    public void Boost_seen_on_the_leaderboard_is_not_announced_again()
    {
        using var menu = Join();
        var (scheduler, flow) = (menu.Get<SchedulerSystem>(), menu.Get<WorldClashFlow>());
        menu.Do(menu.Get<WorldClashAutoUpdater>().BeginAutoUpdate);
        using (scheduler.DelayPopups())
        {
            menu.Do(() => menu.Get<ILeaguesExperienceHandler>().AddExp(10_000_000, new("Battle")));
            menu.Game.Clock.Advance(60);
            menu.Game.Step(600);
            Assert.True(scheduler.HasScheduled("WorldClashLeaderboard"));
            menu.Do(() => scheduler.Schedule("Test", ScheduleOrder.ImmediatePriority, flow.Enter, GameState.Popup));
            menu.Game.Step(60);
            menu.Do(menu.Get<UiManager>().GetUiElement<WorldClashLeaderboardView>()!.Close);
            menu.Game.Step(60);
        }
        menu.Game.Step(120);
        Assert.False(scheduler.HasScheduled("WorldClashLeaderboard"));
        Assert.Null(menu.Get<UiManager>().GetUiElement<WorldClashLeaderboardView>());
    }

    [Fact]
    public void Open_mission_page_pays_its_rewards_when_the_week_ends()
    {
        using var menu = Join();
        menu.Get<RemoteConfigsManager>().ChangeVariant<WorldClashMissionRewardsConfigsStorage, WorldClashMissionRewardsConfig>(
            static _ => new() { Missions = [new(MissionType.HighScore, 1000, [new(Constants.Currencies.Gems, 25)])] });
        menu.Do(() => menu.Get<SchedulerSystem>().Schedule("Test", ScheduleOrder.ImmediatePriority, menu.Get<WorldClashFlow>().Enter, GameState.Popup));
        menu.Game.Step(60);
        menu.Game.Click(menu.Get<UiManager>().GetUiElement<WorldClashLeaderboardView>()!.RewardsButton.Object);
        menu.Game.Step(30);
        var page = menu.Get<UiManager>().GetUiElement<WorldClashRewardsView>()!;
        Assert.False(page.ClaimButton.Object.Active);
        var own = WorldClashTeamLook.Of(menu.Get<WorldClashDataModel>().Teams).Second;
        Assert.Equal(own.Idle, page.Left.Path); // the player's team, as on the board
        menu.Do(() => menu.Get<WorldClashDataModel>().ContributePlayerScore(100_000_000)); // the player's team will win
        menu.Game.Clock.Advance(76 * 3600);
        menu.Game.Step(60);
        Assert.Equal(own.Furious, page.Left.Path); // it has won
        var gems = menu.Get<InventoryManager>().GemsWallet.Balance;
        menu.Game.Click(page.ClaimButton.Object);
        menu.Game.Step(90);
        Assert.Equal(gems + 2 * 25, menu.Get<InventoryManager>().GemsWallet.Balance);
        Assert.Equal((EventState.Inactive, GameState.MainMenu), (menu.Get<WorldClashLifecycleController>().State, menu.States.CurrentState));
        Assert.Null(menu.Get<UiManager>().GetUiElement<WorldClashLeaderboardView>());
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Weekly_rewards_are_shown_before_other_invitations_even_if_mission_results_are_pending()
    {
        using var menu = Join();
        var (scheduler, flow) = (menu.Get<SchedulerSystem>(), menu.Get<WorldClashFlow>());
        var isInvited = false;
        menu.Do(() => menu.Get<WorldClashDataModel>().ContributePlayerScore(100_000_000));
        using (scheduler.DelayPopups())
        {
            menu.Do(flow.ScheduleRewards);
            menu.Game.Clock.Advance(76 * 3600);
            menu.Game.Step(60);
            menu.Do(() => scheduler.Schedule("Test", ScheduleOrder.NormalPriority, () =>
            {
                isInvited = true;
                return Task.CompletedTask;
            }, GameState.Popup));
        }
        menu.StepUntil(() => isInvited || menu.Get<UiManager>().GetUiElement<WorldClashRewardsView>() is not null);
        Assert.False(isInvited);
    }

    [Fact]
    public void Lobby_works_after_any_screen_is_closed()
    {
        using var menu = Join();
        var flow = menu.Get<WorldClashFlow>();
        menu.TakeAway((flow.ShowTeams, null), (flow.Enter, null), (flow.ShowLeaderboard, null), (flow.ShowRewards, null), (flow.ShowHelp, null));
    }

    [Fact]
    public void Lobby_never_appears_between_two_event_pages()
    {
        using var menu = Join();
        var flow = menu.Get<WorldClashFlow>();
        menu.Do(() => flow.ShowLeaderboard().Forget());
        menu.Game.Step(60);
        Pass(Page<WorldClashLeaderboardView>().RewardsButton);
        Pass(Page<WorldClashRewardsView>().CloseButton);
        menu.Do(() => Page<WorldClashLeaderboardView>().Close());
        menu.Game.Step(60);

        menu.Do(() =>
        {
            menu.Get<WorldClashDataModel>().ReInitialize();
            flow.Enter().Forget();
        });
        menu.Game.Step(60);
        menu.Game.Click(Page<WorldClashTeamSelectionView>().First.Button.Object);
        menu.Game.Step(60);
        Pass(Page<WorldClashTeamSelectionView>().StartButton);
        Pass(Page<WorldClashCompetitionWaitView>().CloseButton);
        Assert.NotNull(Page<WorldClashLeaderboardView>());
        Assert.Empty(menu.Game.Errors);

        T Page<T>() where T : AwaitableScreen => menu.Get<UiManager>().GetUiElement<T>()!;

        void Pass(Button button)
        {
            menu.Game.Click(button.Object);
            for (var frame = 0; frame < 60; frame++)
            {
                menu.Game.Step();
                Assert.Contains(menu.Game.World.GetAll<AwaitableScreen>(), static page => page.Object.IsActiveInTree && page.Object.Require<Group>().Alpha >= 1);
            }
        }
    }

    /// <summary>Friday morning, in the lobby of a player who has joined a team.</summary>
    private static MenuGame Join()
    {
        MenuGame menu = new(wins: 40);
        menu.Get<RemoteConfigsManager>().Change<WorldClashMainConfig>(static config => config with { UnlockWinsCount = 20 });
        menu.Do(() =>
        {
            menu.Get<WorldClashEventSaveManager>().SaveData.TeamSelectionTutorialPassed = true;
            menu.Get<WorldClashLifecycleController>().SetStarted();
            menu.Get<WorldClashDataModel>().RegisterPlayer(onFirstTeam: false);
        });
        menu.Game.Clock.Advance(15.5 * 3600);
        return menu;
    }
}
