using System.Globalization;
using System.Text;

namespace Farshot.Engine.Storage;

/// <summary>A log sink that writes to a file: one line an event, errors with their stack trace. The file of the previous run is kept.</summary>
public sealed class LogFile : ILogSink, IDisposable
{
    public const string Name = "log.txt";

    private const int MostCharacters = 10_000_000; // otherwise an error in every frame would fill the disk

    private readonly TimeProvider clock;
    private readonly ILogSink? also;
    private readonly Lock gate = new();
    private StreamWriter? writer;
    private int written;

    /// <param name="also">Another log that gets every line too, such as the terminal.</param>
    public LogFile(DataFolder folder, TimeProvider clock, ILogSink? also = null)
    {
        (this.clock, this.also) = (clock, also);
        Path = folder.PathOf(Name);
        PreviousPath = folder.PathOf("log-before.txt");
        try
        {
            Directory.CreateDirectory(folder.Path);
            if (File.Exists(Path)) File.Move(Path, PreviousPath, overwrite: true);
            writer = new(Path, append: false, new UTF8Encoding()) { AutoFlush = true }; // the last lines before a crash are the most important ones
            writer.WriteLine($"{clock.GetLocalNow():yyyy-MM-dd HH:mm:ss zzz}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            also?.Write(LogLevel.Warning, $"No log is written to {Path}: {error.Message}", null);
        }
    }

    public string Path { get; }
    public string PreviousPath { get; }

    public void Write(LogLevel level, string text, Exception? error)
    {
        also?.Write(level, text, error);
        lock (gate)
        {
            if (writer is null) return;
            var line = string.Create(CultureInfo.InvariantCulture,
                $"{clock.GetLocalNow():HH:mm:ss.fff} {level,-7} {LogMarkup.Strip(text)}{(error is null ? "" : $": {error}")}");
            written += line.Length;
            try
            {
                writer.WriteLine(written < MostCharacters ? line : "The log ends here: it is full.");
                if (written >= MostCharacters) Close();
            }
            catch (IOException) { Close(); } // the disk is full: the error cannot be logged
        }
    }

    public void Dispose()
    {
        lock (gate) Close();
    }

    private void Close()
    {
        try { writer?.Dispose(); }
        catch (IOException) { } // the disk is full
        writer = null;
    }
}
