using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Menu.Navigation;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu;

/// <summary>Back navigation with the Escape key: closes the topmost element, and returns from a page to the lobby.</summary>
public sealed class BackKey(Keyboard keyboard, World world, Canvas canvas, GameStateManager states, LoadingManager loading) : IInitialize
{
    public void Initialize() => keyboard.Pressed += Hear;

    private void Hear(Key key)
    {
        if (key is not Key.Escape || world.GetAll<InputField>().Exists(static field => field.IsWriting)) return;
        if (world.GetAll<ForegroundView>().Exists(static highlight => highlight.IsForeground)) return; // only ends the lesson
        if (world.GetAll<Entrance>().Exists(static screen => screen.IsLeaving)) return; // a second press does not close what appears below
        if (world.GetAll<Button>().Find(IsClickable) is { } close) close.PointerClick(default);
        else if (loading is { IsInMainMenu: true, IsLoading: false } && MainMenuTabManager.IsPage(states.CurrentState) && IsNavigationReachable())
            states.SetState(GameState.MainMenu);
    }

    private bool IsClickable(Button button) => button.IsBackButton && IsReachable(button);

    /// <summary>False while a video, a chest or a window covers the page.</summary>
    private bool IsNavigationReachable() => world.GetAll<NavigationBarView>().Exists(bar =>
        bar.StateElements.Any(tab => tab.State is GameState.MainMenu && IsReachable(tab.Element.Button)));

    private bool IsReachable(Button button) => button.IsReacting && canvas.IsOnTop(button.Object);
}
