using Farshot.Engine;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.App.Sharing;

/// <summary>Dialog after a file was saved for the player, with a button that opens its folder.</summary>
public sealed class SavedFileNotice(Dialogs dialogs, FolderOpener folders)
{
    /// <param name="title">Localization key of the dialog's title.</param>
    public async Task Show(string title, string path)
    {
        if (!await dialogs.Ask(CreateQuestion(title, path))) return;
        try { folders.Open(Path.GetDirectoryName(path)!); }
        catch (Exception error) { Log.Warning($"The folder of {path} cannot be shown: {error.Message}"); }
    }

    public static Question CreateQuestion(string title, string path) =>
        new(title, "File.Saved", "File.OpenFolder") { No = "File.Close", Topic = PlaceIcons.Tasks, Values = [Path.GetFileName(Path.GetDirectoryName(path)!)] };
}
