using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Config;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Features.Survival.Screens;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Events;

/// <summary>
/// Base of the long-term tests of the events' schedules: the game runs for half a year and is checked once an hour, while the clock
/// is set back, ahead by a year and back again. One class per event, so that they run in parallel.
/// </summary>
public abstract class CalendarTests : IDisposable
{
    protected const string Money = Constants.Currencies.Money;

    private const int MostPopups = 20; // in a row

    private readonly HeadlessGame game = new() { Delta = 0.1 };

    /// <param name="switchOff">Disables the other events.</param>
    protected CalendarTests(Action<RemoteConfigsManager> switchOff)
    {
        game.Clock.Zone = Core.TimeServiceTests.Berlin; // a time zone with daylight saving time
        game.Host.Install(GameScope.Install, static services => services.Add<OpenedChests>(), static services => services.Add<SeenChests>());
        Get<InventoryManager>().OnStateChanged += change =>
        {
            if (change.Delta > 0 && IsReward(change)) Paid.Add(change.Id);
        };
        Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false });
        Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with { PriorityOrder = [] });
        Get<RemoteConfigsManager>().Change<ActionTournamentMainConfig>(static config => config with { UnlockWinsCount = int.MaxValue });
        switchOff(Get<RemoteConfigsManager>());
    }

    /// <summary>The states of the event, in order.</summary>
    protected List<EventState> States { get; } = [];

    /// <summary>The rewards paid by the event.</summary>
    protected List<string> Paid { get; } = [];

    public void Dispose() => game.Dispose();

    protected T Get<T>() where T : class => game.Get<T>();

    /// <summary>Whether the event has paid this, as one of its rewards.</summary>
    protected abstract bool IsReward(ItemChange change);

    protected void AddState(EventState state)
    {
        if (States.LastOrDefault() != state) States.Add(state);
    }

    protected void PlayHalfAYear(Action<int>? everyHour = null)
    {
        game.Loop.Enter(() =>
        {
            Get<TutorialManager>().CompleteAll();
            for (var win = 0; win < 40; win++) Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
            Get<GameStateManager>().SetState(GameState.MainMenu);
            Get<GameStateManager>().TriggerMainMenuEntered();
        });
        for (var hour = 0; hour < 183 * 24; hour++)
        {
            if (hour == 1000) game.Clock.SetUtcNow(game.Clock.GetUtcNow().AddDays(-9));
            if (hour == 2000) game.Clock.SetUtcNow(game.Clock.GetUtcNow().AddYears(1));
            if (hour == 3000) game.Clock.SetUtcNow(game.Clock.GetUtcNow().AddYears(-1)); // the clock was wrong, and no event may wait until that date
            game.Clock.Advance(3600);
            game.Step();
            everyHour?.Invoke(hour);
            CloseEverything();
        }
        Assert.Empty(game.Errors);
    }

    private void CloseEverything()
    {
        for (var popups = 0; Get<GameStateManager>().CurrentState is GameState.Popup; popups++)
        {
            if (popups == MostPopups) throw new TimeoutException($"Popups without end:\n{string.Join("\n", game.Lines.TakeLast(30))}");
            var screen = game.World.GetAll<AwaitableScreen>().Find(static screen => screen.HasContainer);
            if (screen is WorldClashRewardsView { ClaimButton.Object: { IsActiveInTree: true } claim }) game.Click(claim);
            else game.Loop.Enter(screen is null ? Get<SchedulerSystem>().CancelCurrent : screen.Close); // another popup may be waiting
            game.Step(6);
        }
        foreach (var given in game.World.GetAll<RewardScreenView>()) game.Loop.Enter(given.Object.Destroy);
        if (Get<UiManager>().GetUiElement<SurvivalLobbyScreen>() is { } pillars)
        {
            if (pillars.Table.ClaimButton.Object.IsActiveInTree) game.Click(pillars.Table.ClaimButton.Object);
            else if (Get<SurvivalEventLifecycleController>().State is not EventState.CompleteRequired) game.Loop.Enter(pillars.Close);
        }
        else if (Get<GameStateManager>().CurrentState is GameState.Ranked)
            game.Loop.Enter(() => Get<IMainMenuTabManager>().SwitchToTab(GameState.MainMenu).Forget());
    }

    /// <summary>Opens chests immediately, without showing their contents.</summary>
    private sealed class SeenChests : ICasesPresentation
    {
        public Task Show(OpenedCase opened) => Task.CompletedTask;
    }
}

public sealed class HeadshotCalendarTests() : CalendarTests(static all =>
{
    all.Change<SurvivalRemoteConfig>(static config => config with { IsEnabled = false });
    all.Change<WorldClashMainConfig>(static config => config with { UnlockWinsCount = 1000 });
})
{
    [Fact]
    public void Every_Headshot_event_pays_once_in_half_a_year()
    {
        Get<HeadshotV2LifecycleController>().OnStateChanged += AddState;
        PlayHalfAYear();
        var climbs = States.Count(static state => state is EventState.Active);
        Assert.InRange(climbs, 30, 40); // 75 hours each, with pauses of one and a half to two and a half days
        Assert.Equal(climbs, Paid.Count(static id => id == Money) + (Get<HeadshotSaveDataManager>().SaveData.HasStarted ? 1 : 0));
    }

    protected override bool IsReward(ItemChange change) => change.Payload.Placement is Placements.HeadshotEventFinish;
}

public sealed class SurvivalCalendarTests() : CalendarTests(static all =>
{
    all.Change<HeadshotV2RemoteConfig>(static config => config with { UnlockWinsCount = 1000 });
    all.Change<WorldClashMainConfig>(static config => config with { UnlockWinsCount = 1000 });
})
{
    [Fact]
    public void Every_Survival_event_pays_once_in_half_a_year()
    {
        HashSet<Guid> rounds = [];
        Get<SurvivalEventLifecycleController>().OnStateChanged += state =>
        {
            if (state is not EventState.Active || !rounds.Add(Get<SurvivalSaveDataManager>().SaveData.Id)) return;
            Get<InventoryManager>().SurvivalTrophyWallet.Add(5000, TransactionPayload.Cheats); // enough points for a prize
        };
        PlayHalfAYear();
        Assert.InRange(rounds.Count, 22, 28); // one a week
        Assert.Equal(rounds.Count, Paid.Count(static id => id == Constants.Currencies.SurvivalKeys) + (Get<SurvivalSaveDataManager>().SaveData.HasStarted ? 1 : 0));
    }

    protected override bool IsReward(ItemChange change) => change.Payload.Placement is Placements.HeadshotEventFinish;
}

public sealed class WorldClashCalendarTests() : CalendarTests(static all =>
{
    all.Change<HeadshotV2RemoteConfig>(static config => config with { UnlockWinsCount = 1000 });
    all.Change<SurvivalRemoteConfig>(static config => config with { IsEnabled = false });
})
{
    [Fact]
    public void World_Clash_starts_every_Thursday_and_never_pays_twice()
    {
        Get<WorldClashLifecycleController>().OnStateChanged += state =>
        {
            AddState(state);
            if (state is EventState.Active) Get<WorldClashDataModel>().RegisterPlayer(onFirstTeam: true);
        };
        PlayHalfAYear(hour =>
        {
            if (Get<WorldClashStatusProvider>().IsCompetingWithTeam) Get<WorldClashDataModel>().ContributePlayerScore(5000);
            if (hour == 999) Assert.Equal(6, Paid.Count);
        });
        Assert.InRange(States.Count(static state => state is EventState.Active), 25, 29);
        Assert.Equal(16, Paid.Count); // none for the weeks that had begun when the clock was set back
    }

    protected override bool IsReward(ItemChange change) =>
        change is { Payload.Placement: Placements.WorldClashEventReward, Id: Constants.Currencies.Gems };
}
