using Farshot.Engine.Desktop;

namespace Farshot.Desktop;

/// <summary>Message of a second instance, in a window and in the terminal: the game is already running.</summary>
internal static class SecondInstance
{
    private const string Text = "Farshot is already running.";

    public static void Tell(string folder)
    {
        Console.Error.WriteLine($"{Text} It uses {folder}; another game needs a folder of its own: --data DIR.");
        try { NativeMessageBox.Ask("Farshot", Text, "Look for its window.", "OK"); }
        catch (Exception error) { Console.Error.WriteLine(error.Message); }
    }
}
