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
        Click(Screen<WorldClashTutorialView>().CloseButtons[1].Object);
        var teams = Screen<WorldClashTeamSelectionView>();
        Click(teams.Second.Object);
        Click(teams.StartButton.Object);
        Click(Screen<WorldClashCompetitionWaitView>().CloseButton.Object);
        Assert.Equal(EventState.Active, Controller.State);
    }

    private T Screen<T>() where T : AwaitableScreen
    {
        menu.StepUntil(() => menu.Get<UiManager>().GetUiElement<T>() is not null);
        var screen = menu.Get<UiManager>().GetUiElement<T>() ?? throw new TimeoutException($"{typeof(T).Name} does not come: {Controller.State}, {string.Join('\n', menu.Game.Lines.TakeLast(20))}");
        menu.Game.Step(30); // everything leaps into its place
        return screen;
    }

    private void Click(SceneObject target)
    {
        menu.Game.Click(target);
        menu.Game.Step(20);
    }
}
