namespace Farshot.Game.Debugging.Cheats;

/// <summary>A group of cheats on a page of the panel.</summary>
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
