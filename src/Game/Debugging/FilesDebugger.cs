/*
 * Offers the log for sharing and writes game tables as JSON files. Each button exports its table
 * only when pressed, so the file has the data of that moment, and passes the text to Write, which
 * stores it and then shows a notice with the path.
 */
using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Levels;
using Farshot.Game.App.Sharing;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items;
using Farshot.Game.Match.Ladder;

namespace Farshot.Game.Debugging;

/// <summary>Exports the log, and the tables of levels, opponents, arenas, the progress in them and the equipment as JSON files that can be edited and served.</summary>
public sealed class FilesDebugger(
    LogShareService logs, LevelDatabase levels, EnemyDatabase enemies, TournamentsDatabase arenas, ItemsTable items,
    RemoteConfigsManager configs, SavedFileNotice notice, DataFolder folder) : CustomDebugger
{
    public override string GetTitle() => "Files";
    public override int GetOrderIndex() => DebuggerOrdering.Files;

    public override void SetupScreen(Screen screen)
    {
        screen.Button("Share Logs", () => logs.ShareLogs().Forget());
        screen.Button("Write levels", () => Write("levels.json", levels.ExportToJson()));
        screen.Button("Write opponents", () => Write("opponents.json", enemies.ExportToJson()));
        screen.Button("Write arenas", () => Write("arenas.json", arenas.ExportToJson()));
        // The ladder comes from the remote config, not from a database, and its export also needs
        // the ids of the arenas.
        screen.Button("Write ladder", () => Write("ladder.json", configs.Get<TournamentsConfig>().JsonText.ExportToJson(arenas.Ids)));
        screen.Button("Write equipment", () => Write("equipment.json", items.ExportToJson()));
        screen.Label("A changed table takes effect when it is served as the JsonText of LevelDatabaseConfig, EnemyDatabaseConfig, TournamentsDatabaseConfig, "
            + "TournamentsConfig or NewItemsConfig.");
    }

    /// <summary>
    /// Puts the file into the LogExport folder under the data folder, as UTF-8 without a byte order
    /// mark. Names are fixed, so a repeated export goes to the same path. The notice comes after
    /// the write, when the file is there, and is not awaited.
    /// </summary>
    private void Write(string file, string json)
    {
        var path = folder.PathOf(Path.Combine("LogExport", file));
        AtomicFile.Write(path, Encoding.UTF8.GetBytes(json));
        notice.Show("File.Table", path).Forget();
    }
}
