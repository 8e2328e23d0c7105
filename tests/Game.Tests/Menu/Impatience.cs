using Farshot.Game.Core.Scheduling;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Menu;

internal static class Impatience
{
    /// <summary>Opens screens in turn and removes each in the middle of its animation or work: the lobby must react immediately every time.</summary>
    /// <param name="screens">The screens, each with the type to remove; null for everything visible.</param>
    public static void TakeAway(this MenuGame menu, params IReadOnlyList<(Func<Task> Show, Type? Screen)> screens)
    {
        Random chance = new(7);
        for (var time = 0; time < 20; time++)
        {
            var (show, screen) = screens[time % screens.Count];
            menu.Do(() => menu.Get<SchedulerSystem>().Schedule("Test", ScheduleOrder.ImmediatePriority, show, GameState.Popup));
            menu.Game.Step(chance.Next(90));
            menu.Do(() =>
            {
                if (screen is null) menu.Get<UiManager>().HideAllUiElements();
                else menu.Get<UiManager>().HideAllUiElements(screen);
            });
            menu.Game.Step(2);
            Assert.True(menu.Get<SchedulerSystem>().IsInIdle(true));
            Assert.Equal(GameState.MainMenu, menu.States.CurrentState);
        }
        Assert.Empty(menu.Game.Errors);
    }
}
