namespace Farshot.Engine;

/// <summary>A log sink that writes to the terminal.</summary>
public sealed class ConsoleLog : ILogSink
{
    public void Write(LogLevel level, string text, Exception? error)
    {
        text = Console.IsErrorRedirected ? LogMarkup.Strip(text) : LogMarkup.ForTerminal(text);
        Console.Error.WriteLine(error is null ? $"{level}: {text}" : $"{level}: {text}: {error}");
    }
}
