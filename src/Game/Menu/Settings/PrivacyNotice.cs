using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Sharing;
using Farshot.Game.UI;

namespace Farshot.Game.Menu.Settings;

/// <summary>Tells the player what the game knows about him, and shows him where it lies.</summary>
public sealed class PrivacyNotice(Dialogs dialogs, FolderOpener folders, DataFolder data)
{
    public async Task Show()
    {
        if (await dialogs.Ask(CreateQuestion())) return;
        try { folders.Open(data.Path); }
        catch (Exception error) { Log.Warning($"The folder {data.Path} cannot be shown: {error.Message}"); }
    }

    public static Question CreateQuestion() => new("Settings.Privacy", "Settings.PrivacyText", "Dialog.Ok") { No = "File.OpenFolder" };
}
