using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Desktop;
using Farshot.Engine.Hosting;
using Farshot.Engine.Storage;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI;

namespace Farshot.Desktop;

/// <summary>
/// Error dialog after a crash or for a save that cannot be opened, with the offer to try again. Falls back to simpler dialogs when
/// the interface or the window itself fails, and finally to a plain message.
/// </summary>
internal static class CrashWindow
{
    public static bool AsksForRetry(Options options, LogFile log, Exception reason)
    {
        var held = (reason as SaveHeldException)?.Path;
        foreach (var ask in new Func<Options, LogFile, string?, bool>[] { AskOnCanvas, AskPlainly })
        {
            try { return ask(options, log, held); }
            catch (Exception error) { log.Write(LogLevel.Error, "The player could not be asked", error); }
        }
        NativeMessageBox.Tell($"Farshot had to stop. What happened is written in {log.Path}");
        return false;
    }

    private static bool AskOnCanvas(Options options, LogFile log, string? held)
    {
        using GameHost host = new(TimeProvider.System, log);
        host.Install();
        using DesktopWindow window = new(host, "Farshot", options.Size.Width, options.Size.Height);
        window.FitScreen(options.IsScaled);
        using CanvasOutput canvas = new(host);
        window.Layers.Add(canvas.Draw);
        var wantsRetry = false;
        host.Loop.Enter(() => host.World.Open(
            CrashPanel.Build(
            held ?? log.Path, () => window.IsClosing = wantsRetry = true, () => window.IsClosing = true, ReadTexts(), isSaveHeld: held is not null)));
        window.Run();
        return wantsRetry;
    }

    /// <summary>Reads the texts in the system's language: the player's choice is in the save, which may be the cause of the crash.</summary>
    public static Func<string, string>? ReadTexts()
    {
        try
        {
            Localization texts = new(new(AssetFolder.PathOf("texts")));
            texts.SetLanguage(new SystemLanguage(SystemLocale.Name).Code);
            return texts.GetTranslation;
        }
        catch (Exception error)
        {
            Log.Error("The texts cannot be read", error);
            return null;
        }
    }

    private static bool AskPlainly(Options options, LogFile log, string? held) => NativeMessageBox.Ask(
        "Farshot", held is null ? "The game broke and had to stop." : "Your save is locked, in use, or still in the cloud.", held ?? log.Path, "Retry", "Quit");
}
