using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class HeadshotTests : IDisposable
{
    private readonly MenuGame menu = new(wins: 5);

    public void Dispose() => menu.Dispose();

    private HeadshotV2LifecycleController Controller => menu.Get<HeadshotV2LifecycleController>();
    private HeadshotScoreManager Scores => menu.Get<HeadshotScoreManager>();
    private HeadshotSaveData Save => menu.Get<HeadshotSaveDataManager>().SaveData;

    [Fact]
    public void Five_wins_lead_up_the_tower_and_whoever_is_first_gets_the_prize()
    {
        Assert.Equal(EventState.Inactive, Controller.State);
        Close<HeadshotLessonScreen>();
        Assert.Equal(EventState.Active, Controller.State);
        Close<HeadshotMainScreen>();

        menu.Do(() => Controller.AddScore(2_000_000, "Battle"));
        Pass(TimeSpan.FromHours(75));
        Close<HeadshotMainScreen>();
        var shown = Screen<HeadshotFinishScreen>().Podium[0];
        menu.Game.Step(60);
        Assert.True(shown.OwnMark.Active, string.Join("\n", menu.Game.Errors) + Scores.Score + " " + Scores.GetPlayerPlace() + string.Join(",", menu.Game.Lines.TakeLast(20)));
        var money = menu.Get<InventoryManager>().MoneyWallet.Balance;
        Close<HeadshotFinishScreen>();
        Close<HeadshotWaitScreen>();
        Assert.Equal(shown.Money.Shown, menu.Get<InventoryManager>().MoneyWallet.Balance - money);
        Assert.True(menu.Get<InventoryManager>().HasItem("Skull Axe"));
        Assert.Equal((EventState.Inactive, 0), (Controller.State, Scores.Score));
        Assert.Empty(menu.Game.Errors);
    }

    private T Screen<T>() where T : AwaitableScreen
    {
        menu.StepUntil(() => menu.Get<UiManager>().GetUiElement<T>() is not null);
        return menu.Get<UiManager>().GetUiElement<T>() ?? throw new TimeoutException($"{typeof(T).Name} does not come: {Controller.State}");
    }

    private void Close<T>() where T : AwaitableScreen
    {
        var screen = Screen<T>();
        menu.Game.Step(20);
        menu.Do(screen.Close);
        menu.Game.Step(20);
    }

    private void Pass(TimeSpan time)
    {
        menu.Game.Clock.Advance(time.TotalSeconds);
        menu.Game.Step(40);
    }
}
