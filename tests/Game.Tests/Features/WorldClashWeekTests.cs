using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.Chests;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Features;

/// <summary>The event of the two teams as its player goes through it, from a Thursday on.</summary>
public sealed class WorldClashWeekTests : IDisposable
{
    private readonly MenuGame menu;

    public WorldClashWeekTests()
    {
        menu = new(null, wins: 40, hasEvents: true);
        menu.Get<RemoteConfigsManager>().Get<HeadshotV2RemoteConfig>().UnlockWinsCount = menu.Get<RemoteConfigsManager>().Get<SurvivalRemoteConfig>().UnlockWinsCount = int.MaxValue; // one invitation is enough
    }

    public void Dispose() => menu.Dispose();

    private WorldClashLifecycleController Controller => menu.Get<WorldClashLifecycleController>();

    [Fact]
    public void A_week_leads_from_the_choice_of_a_team_to_the_rewards_and_to_the_next_week()
    {
        Tap(Screen<WorldClashTutorialView>().CloseButtons[1]);
        var teams = Screen<WorldClashTeamSelectionView>();
        Tap(teams.Second.Button);
        Tap(teams.First.Button); // he thinks better of it
        Tap(teams.StartButton);
        Tap(Screen<WorldClashCompetitionWaitView>().CloseButton);
        Win(5000);
        Assert.Empty(Model.Player!.ScoreEntries); // too early
        Pass(TimeSpan.FromHours(15.5)); // Friday morning: they compete
        Win(20_000);
        menu.Do(Controller.CheckState); // as after a match

        var missions = Screen<WorldClashRewardsView>();
        Assert.False(missions.ClaimButton.Object.Active);
        Tap(missions.CloseButton);
        Tap(Tile);
        var board = Screen<WorldClashLeaderboardView>();
        menu.Game.Step(60);
        Assert.Equal("20,000", board.OwnRow.Score.Text);
        Assert.True(board.Own.Rows.Children[0].Require<PersonRow>().Name.Text == menu.Get<GameplayManager>().PlayerName); // nobody else has begun
        Win(2_000_000);
        Pass(TimeSpan.FromHours(76));
        Assert.Equal(EventState.FinishRequired, Controller.State);
        var inventory = menu.Get<InventoryManager>();
        var (money, gems) = (inventory.MoneyWallet.Balance, inventory.GemsWallet.Balance);
        Tap(Screen<WorldClashRewardsView>().ClaimButton);
        while (menu.Get<UIService>().TryGetScreen<ChestShow>() is { } chest)
        {
            Assert.NotNull(menu.Get<UiManager>().GetUiElement<WorldClashRewardsView>()); // it waits
            Tap(chest.CloseButton.Object.IsActiveInTree ? chest.CloseButton : chest.NextCardButton);
        }
        menu.StepUntil(() => menu.Get<SchedulerSystem>().IsInIdle(true));
        Assert.True(inventory.MoneyWallet.Balance > money && inventory.GemsWallet.Balance >= gems + 250);
        Assert.Equal(EventState.Inactive, Controller.State);
        Assert.Null(Model.Player);
        Pass(TimeSpan.FromDays(3));
        Assert.NotNull(Screen<WorldClashTutorialView>());
        Assert.Empty(menu.Game.Errors);
    }

    private WorldClashDataModel Model => menu.Get<WorldClashDataModel>();
    private Button Tile => menu.Game.World.GetAll<ClashTile>().Single().Object.Require<Button>();

    private void Win(int points) => menu.Do(() => menu.Get<ILeaguesExperienceHandler>().AddExp(points, new("Battle")));

    private void Pass(TimeSpan time)
    {
        menu.Game.Clock.Advance(time.TotalSeconds);
        menu.Game.Step(40);
    }

    private T Screen<T>() where T : AwaitableScreen
    {
        menu.StepUntil(() => menu.Get<UiManager>().GetUiElement<T>() is not null);
        var screen = menu.Get<UiManager>().GetUiElement<T>() ?? throw new TimeoutException($"{typeof(T).Name} does not come: {Controller.State}, {string.Join('\n', menu.Game.Lines.TakeLast(20))}");
        menu.Game.Step(30); // everything leaps into its place
        return screen;
    }

    private void Tap(Button button)
    {
        menu.Game.Click(button.Object);
        menu.Game.Step(20);
    }
}
