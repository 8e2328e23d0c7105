using System.Globalization;

namespace Farshot.Desktop;

/// <summary>Command line options.</summary>
public sealed record Options
{
    /// <summary>Folder of saves and preferences; null for the user's data folder.</summary>
    public string? Data { get; private init; }

    /// <summary>Folder of settings that override the game's own.</summary>
    public string? Settings { get; private init; }

    public int? Seed { get; private init; }
    public (int Width, int Height) Size { get; private init; } = (540, 960);

    /// <summary>Whether the system's scale enlarges the window: not if the player has chosen its size.</summary>
    public bool IsScaled { get; private init; } = true;

    public bool IsMuted { get; private init; }

    /// <summary>Enables the debug panel for this run.</summary>
    public bool IsDebug { get; private init; }

    /// <summary>Parses the command line. Throws an <see cref="ArgumentException"/> with a message for the player if it is invalid.</summary>
    public static Options Parse(ReadOnlySpan<string> arguments)
    {
        Options options = new();
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            options = name switch
            {
                "--mute" => options with { IsMuted = true },
                "--debug" => options with { IsDebug = true },
                "--data" => options with { Data = Value(arguments, ref i, "a folder") },
                "--settings" => options with { Settings = Value(arguments, ref i, "a folder") },
                "--seed" => options with
                {
                    Seed = int.TryParse(Value(arguments, ref i, "a number"), NumberStyles.AllowLeadingSign, null, out var seed)
                        ? seed : throw Wrong(name, arguments[i], "a whole number"),
                },
                "--size" => options with
                {
                    Size = ReadSize(Value(arguments, ref i, "a size")) ?? throw Wrong(name, arguments[i], "a size such as 540x960"),
                    IsScaled = false,
                },
                _ => throw new ArgumentException($"There is no option {name}; there are --data DIR, --settings DIR, --seed N, --size WxH, --mute and --debug."),
            };
        }
        return options;
    }

    private static string Value(ReadOnlySpan<string> arguments, ref int i, string what) =>
        ++i < arguments.Length && arguments[i].Length > 0 ? arguments[i] : throw new ArgumentException($"{arguments[i - 1]} needs {what} after it.");

    private static ArgumentException Wrong(string name, string value, string wanted) => new($"{name} {value} makes no sense: it needs {wanted}.");

    private static (int, int)? ReadSize(string text) =>
        text.Split('x') is [var width, var height] && int.TryParse(width, out var w) && int.TryParse(height, out var h) && w is >= 100 and <= 10_000
            && h is >= 100 and <= 10_000
            ? (w, h)
            : null;
}
