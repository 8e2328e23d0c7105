using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Levels;
using Farshot.Game.App.Sharing;

namespace Farshot.Game.Debugging;

/// <summary>Writes files that testers take along: what happened, and tables to change.</summary>
public sealed class FilesDebugger(LogShareService logs, LevelDatabase levels, SavedFileNotice notice, DataFolder folder) : CustomDebugger
{
    public override string GetTitle() => "Files";
    public override int GetOrderIndex() => DebuggerOrdering.Files;

    public override void SetupScreen(Screen screen)
    {
        screen.Button("Share Logs", () => logs.ShareLogs().Forget());
        screen.Button("Write levels", () =>
        {
            var path = folder.PathOf(Path.Combine("LogExport", "levels.json"));
            AtomicFile.Write(path, Encoding.UTF8.GetBytes(levels.ExportToJson()));
            notice.Show("Levels.Title", path).Forget();
        });
        screen.Label("Served as the text of LevelDatabaseConfig, the list of levels changes the ladder.");
    }
}
