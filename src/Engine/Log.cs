namespace Farshot.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>Receives the log lines of one game.</summary>
public interface ILogSink
{
    void Write(LogLevel level, string text, Exception? error);
}

/// <summary>
/// Static log facade. A line goes to the sink of the game on whose frame loop it is written, so that many games can run
/// side by side; lines from other threads go to <see cref="Elsewhere"/>.
/// </summary>
public static class Log
{
    /// <summary>The sink for lines written outside any frame loop.</summary>
    public static ILogSink Elsewhere { get; set; } = new ConsoleLog();

    private static ILogSink Sink => SynchronizationContext.Current is FrameTasks { Log: { } log } ? log : Elsewhere;

    public static void Info(string text) => Sink.Write(LogLevel.Info, text, null);
    public static void Warning(string text) => Sink.Write(LogLevel.Warning, text, null);
    public static void Error(string text, Exception? error = null) => Sink.Write(LogLevel.Error, text, error);
}
