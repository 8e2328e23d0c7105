using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;

namespace Farshot.Game.App.Sharing;

/// <summary>Exports a copy of the log, which the player can send to the support.</summary>
public sealed class LogShareService(DataFolder folder, FrameTime time, SavedFileNotice notice)
{
    public async Task ShareLogs()
    {
        var path = folder.PathOf(Path.Combine("LogExport", CreateFileName()));
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using FileStream log = new(folder.PathOf(LogFile.Name), FileMode.Open, FileAccess.Read, FileShare.ReadWrite); // the game keeps writing to it
            using var copy = File.Create(path);
            log.CopyTo(copy);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The log cannot be copied to {path}", error);
            return;
        }
        await notice.Show("Log.Title", path);
    }

    private string CreateFileName() =>
        string.Create(CultureInfo.InvariantCulture,
            $"Farshot_{GetType().Assembly.GetName().Version!.ToString(3)}_{TimeZoneInfo.ConvertTime(time.UtcNow, time.TimeZone):yy-MM-dd_HH-mm-ss}.log");
}
