using Farshot.Engine.Desktop;
using Farshot.Engine.Storage;

namespace Farshot.Desktop;

/// <summary>Message of a second instance, in a window and in the terminal: the game is already running.</summary>
internal static class SecondInstance
{
    private const string Text = "Farshot is already running.";

    /// <summary>Locks the data folder. Waits for a game that was just closed and still saves; null when another one goes on.</summary>
    public static IDisposable? Claim(DataFolder data)
    {
        for (var tries = 0; ; tries++)
        {
            if (data.TryClaim() is { } claim) return claim;
            if (tries == 15) return null;
#pragma warning disable RS0030 // before the first frame
            Thread.Sleep(200);
#pragma warning restore RS0030
        }
    }

    public static void Tell(string folder)
    {
        Console.Error.WriteLine($"{Text} It uses {folder}; another game needs a folder of its own: --data DIR.");
        var translate = CrashWindow.ReadTexts() ?? (static _ => Text);
        try { NativeMessageBox.Ask("Farshot", translate("Loading.AlreadyRunning"), translate("Loading.LookForWindow"), "OK"); }
        catch (Exception error) { Console.Error.WriteLine(error.Message); }
    }
}
