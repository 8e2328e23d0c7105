using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Menu;

/// <summary>Escape is the way back: it closes what lies on top, and leads from a page to the lobby.</summary>
public sealed class BackKey(Keyboard keyboard, World world, Canvas canvas, GameStateManager states, LoadingManager loading) : IInitialize
{
    public void Initialize() => keyboard.Pressed += Hear;

    private void Hear(Key key)
    {
        if (key is not Key.Escape || world.GetAll<InputField>().Exists(static field => field.IsWriting)) return;
        if (world.GetAll<Button>().Find(IsWayOut) is { } close) close.PointerClick(default);
        else if (loading is { IsInMainMenu: true, IsLoading: false } && MainMenuTabManager.IsPage(states.CurrentState)) states.SetState(GameState.MainMenu);
    }

    /// <summary>A button to close something, and nothing lies over it.</summary>
    private bool IsWayOut(Button button)
    {
        if (button.Object.Name != "Close" || !button.IsReacting) return false;
        var middle = button.Transform.ToWorldPoint(new(button.Transform.Placement!.Rect.Center, 0));
        return canvas.HitTest(new(middle.X, middle.Y)) is { } hit && (hit == button.Object || hit.IsBelow(button.Object));
    }
}
