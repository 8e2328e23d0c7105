namespace Farshot.Game.Debugging.Cheats;

/// <summary>Base of a group of cheats on a debug page.</summary>
public abstract class CheatsBuilder
{
    protected abstract string ContextName { get; }

    public void DrawCheats(Screen screen)
    {
        screen.OpenFoldout(ContextName, opened: false);
        DrawCheatsContent(screen);
        screen.CloseFoldout();
    }

    protected abstract void DrawCheatsContent(Screen screen);
}
