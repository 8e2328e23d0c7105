using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Features;

/// <summary>Long-term test of the tournaments' schedule, with the player in the lobby.</summary>
public sealed class TournamentCalendarTests : IDisposable
{
    private static readonly DateTimeOffset Monday = new(2027, 11, 1, 10, 0, 0, TimeSpan.Zero);

    private readonly DataFolder saves = new(Directory.CreateTempSubdirectory("tournaments-").FullName);
    private readonly List<string> paid = [];

    public void Dispose() => Directory.Delete(saves.Path, recursive: true);

    [Fact]
    public void Two_tournaments_a_week_pay_once_despite_clock_changes()
    {
        using var menu = Start(30, Monday);
        var (joined, lost) = (1, 0);
        menu.Get<ActionTournamentLifecycleController>().OnStateWillChange += state => joined += state is EventState.StartRequired ? 1 : 0;
        for (var hour = 0; hour < 10 * 7 * 24; hour += 3)
        {
            if (hour == 675)
            {
                lost = Running() - joined;
                menu.Game.Clock.SetUtcNow(menu.Game.Clock.GetUtcNow().AddDays(-10));
            }
            if (hour == 900)
            {
                lost += joined;
                menu.Game.Clock.SetUtcNow(menu.Game.Clock.GetUtcNow().AddDays(25));
            }
            menu.Game.Clock.Advance(3 * 3600);
            do
            {
                menu.Game.Step(30);
                menu.Do(() => Page(menu)?.Close());
            }
            while (menu.States.CurrentState is GameState.Popup);
        }
        Assert.InRange(joined, 18, 20);
        Assert.NotEqual(0, lost); // no places are paid until the clock shows again what it had shown before it was set back
        Assert.Equal(joined - lost - Running(), paid.Count(static id => id == "Money"));
        Assert.Empty(menu.Game.Errors);

        int Running() => menu.Get<ActionTournamentEventSaveManager>().SaveData.IsStarted ? 1 : 0;
    }

    [Fact]
    public void Prize_is_given_at_the_next_start_if_the_player_leaves_early()
    {
        using (var menu = Join())
        {
            menu.Game.Clock.Advance(40 * 3600);
            menu.StepUntil(() => Page(menu) is ActionTournamentRewardsView);
            menu.Game.Quit();
        }
        Assert.Empty(paid);
        using (var menu = Start(0, Monday.AddDays(5)))
        {
            while (menu.Get<ActionTournamentLifecycleController>().State is EventState.FinishRequired) Close(menu);
            Assert.Equal(EventState.Inactive, menu.Get<ActionTournamentLifecycleController>().State);
            menu.Game.Quit();
        }
        using (Start(0, Monday.AddDays(5))) Assert.Equal(["Money"], paid);
    }

    [Fact]
    public void Last_opportunity_to_spend_shards_returns_until_they_are_spent()
    {
        using (var menu = Join())
        {
            menu.Do(() => menu.Get<ActionTournamentScoringModel>().AddPoints(30));
            menu.Game.Clock.Advance(40 * 3600);
            menu.StepUntil(() => Page(menu) is ActionTournamentRewardsView);
            Close(menu);
            menu.StepUntil(() => Page(menu) is ActionTournamentStoreView);
            menu.Game.Quit();
        }
        using (var menu = Start(0, Monday.AddDays(5)))
        {
            menu.StepUntil(() => Page(menu) is ActionTournamentStoreView);
            menu.Game.Quit();
        }
        using (var menu = Start(0, Monday.AddDays(5)))
        {
            using (menu.Get<SchedulerSystem>().DelayPopups()) // as the league does after a duel
            {
                menu.Game.Step(60);
                menu.Game.Click(menu.Game.World.GetAll<ActionTournamentWidget>().Single().Object);
                menu.StepUntil(() => Page(menu) is ActionTournamentStoreView); // and not the place again
            }
            Assert.Equal(["Money"], paid);
            menu.Do(() => menu.Get<ActionTournamentStoreModel>().UseShards(EquipmentSlotType.Bow));
            menu.Game.Quit();
        }
        using (var menu = Start(0, Monday.AddDays(5))) Assert.Equal(EventState.Inactive, menu.Get<ActionTournamentLifecycleController>().State);
    }

    [Fact]
    public void Tile_counts_new_points_once_and_begins_a_new_tournament_with_none()
    {
        using var menu = Join();
        menu.Do(() => menu.Get<ActionTournamentScoringModel>().AddPoints(20));
        menu.Game.Step(90);
        Assert.Equal("20", Tile().Score.Text);
        menu.Do(() => menu.States.SetState(GameState.Armory));
        menu.Game.Step(60);
        menu.Do(() => menu.States.SetState(GameState.MainMenu));
        menu.StepUntil(() => menu.States.IsMainMenuReady);
        Assert.Equal("20", Tile().Score.Text);
        menu.Do(() => menu.Get<ActionTournamentScoringModel>().AddPoints(2));
        menu.StepUntil(() => Tile().Score.Text == "21");
        menu.Do(() => menu.Get<LobbyTab>().SetHeavyElementsActive(false)); // as the tournament's table does on slow machines
        menu.Game.Step(10);
        menu.Do(() => menu.Get<LobbyTab>().SetHeavyElementsActive(true));
        menu.Game.Step(90);
        Assert.Equal("22", Tile().Score.Text);
        menu.Game.Clock.Advance(40 * 3600);
        do Close(menu);
        while (menu.Get<ActionTournamentLifecycleController>().State is not EventState.Active);
        menu.Game.Step(35);
        Assert.Equal("0", Tile().Score.Text);

        EventTile Tile() => menu.Game.World.GetAll<TournamentTile>().Single().Tile;
    }

    [Fact]
    public void Start_with_a_reset_system_clock_loses_no_tournament_progress()
    {
        using (var menu = Join())
        {
            menu.Do(() => menu.Get<ActionTournamentScoringModel>().AddPoints(100));
            menu.Game.Quit();
        }
        using (var menu = Start(0, DateTimeOffset.UnixEpoch))
        {
            for (var popup = 0; popup < 5; popup++) Close(menu);
            Assert.Equal(EventState.None, menu.Get<ActionTournamentLifecycleController>().State);
            menu.Game.Clock.SetUtcNow(Monday.AddHours(3)); // the network time has arrived
            menu.Game.Step(90);
            Assert.Equal(EventState.Active, menu.Get<ActionTournamentLifecycleController>().State);
            Assert.False(menu.Get<CurrentTournament>().IsForfeited);
            menu.Game.Quit();
        }
        using (var menu = Start(0, Monday.AddHours(4)))
            Assert.Equal((EventState.Active, 100), (menu.Get<ActionTournamentLifecycleController>().State, menu.Get<ActionTournamentScoringModel>().CurrentPlayerScore));
    }

    [Fact]
    public void Clock_set_back_costs_the_place_prize_but_no_reached_reward()
    {
        using var menu = Join();
        var rewards = menu.Get<ActionTournamentRewardsModel>();
        menu.Do(() => menu.Get<ActionTournamentScoringModel>().AddPoints(rewards.CurrentRewardsConfig.GetThresholdById(0)));
        menu.StepUntil(() => Page(menu) is ActionTournamentLeaderboardView); // it opens for each reached reward
        var reached = rewards.GetUnclaimedThresholdReward()!;
        var money = menu.Get<InventoryManager>().MoneyWallet.Balance;
        menu.Get<TimeService>().FirstStart = Monday.AddDays(-30).ToUnixTimeSeconds();
        menu.Game.Clock.SetUtcNow(Monday.AddDays(-10));
        var isTold = false;
        while (menu.Get<ActionTournamentLifecycleController>().State is not EventState.Inactive)
        {
            Close(menu);
            isTold |= menu.Game.Shows("The clock was set back: no prize for your place");
        }
        Assert.True(isTold);
        Assert.Equal((Constants.Currencies.Money, reached.FixedAmount), (reached.ItemId, menu.Get<InventoryManager>().MoneyWallet.Balance - money));
    }

    private MenuGame Join()
    {
        var menu = Start(30, Monday);
        while (menu.Get<ActionTournamentLifecycleController>().State is not EventState.Active) Close(menu);
        Assert.Single(menu.Game.Lines, static line => line.EndsWith("[ActionTournamentLifecycleController]: State StartRequired changed to Active"));
        return menu;
    }

    private MenuGame Start(int wins, DateTimeOffset now)
    {
        MenuGame menu = new(saves, wins);
        menu.Game.Clock.SetUtcNow(now);
        menu.Get<InventoryManager>().OnStateChanged += change =>
        {
            if (change.Payload.Placement is Placements.ActionTournamentEventReward) paid.Add(change.Id);
        };
        menu.Get<RemoteConfigsManager>().Change<ActionTournamentMainConfig>(static config => config with { UnlockWinsCount = 25 });
        menu.Do(menu.Get<ActionTournamentLifecycleController>().CheckState);
        return menu;
    }

    private static void Close(MenuGame menu)
    {
        menu.Game.Step(30);
        menu.Do(() => Page(menu)?.Close());
        menu.Game.Step(10);
    }

    private static ActionTournamentBaseView? Page(MenuGame menu) =>
        menu.Game.World.GetAll<ActionTournamentBaseView>().Find(static view => view.Object.Parent?.Get<UiContainer>() is not null);
}
