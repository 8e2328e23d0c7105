using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Farshot.Engine;
using Farshot.Engine.Storage;

namespace Farshot.Game.App.Sharing;

/// <summary>Exports a copy of the log, which the player can send to the support.</summary>
public sealed partial class LogShareService(DataFolder folder, FrameTime time, SavedFileNotice notice)
{
    private const string Delimiter = "--------------------";

    [GeneratedRegex(@"^(\d\d:\d\d:\d\d\.\d{3}) (Info|Warning|Error) +(.*)$")] private static partial Regex FirstLine { get; }

    public async Task ShareLogs()
    {
        var path = folder.PathOf(Path.Combine("LogExport", CreateFileName()));
        try
        {
            using FileStream log = new(folder.PathOf(LogFile.Name), FileMode.Open, FileAccess.Read, FileShare.ReadWrite); // the game keeps writing to it
            using StreamReader lines = new(log);
            AtomicFile.Write(path, Encoding.UTF8.GetBytes(CollectLogs(lines)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The log cannot be copied to {path}", error);
            return;
        }
        Log.Info($"LogShare: File saved at path: {path}");
        await notice.Show("Log.Title", path);
    }

    /// <summary>Separates the messages, since many have several lines.</summary>
    private static string CollectLogs(StreamReader lines)
    {
        StringBuilder text = new();
        while (lines.ReadLine() is { } line)
        {
            if (FirstLine.Match(line) is { Success: true, Groups: var parts })
            {
                if (text.Length > 0) text.AppendLine(Delimiter);
                text.AppendLine($"[{parts[1]}][{(parts[2].Value is "Info" ? "Log" : parts[2])}] {parts[3]}");
            }
            else if (text.Length > 0) text.AppendLine(line); // before the first message stands the date
        }
        return text.Length > 0 ? text.AppendLine(Delimiter).ToString() : "";
    }

    private string CreateFileName() =>
        string.Create(CultureInfo.InvariantCulture,
            $"Farshot_{GetType().Assembly.GetName().Version!.ToString(3)}_{TimeZoneInfo.ConvertTime(time.UtcNow, time.TimeZone):yy-MM-dd_HH-mm-ss}.log");
}
