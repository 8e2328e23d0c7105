using System.Text.RegularExpressions;

namespace Farshot.Engine;

/// <summary>Converts the markup of log lines, bold and coloured text, to terminal codes or to plain text for a file.</summary>
internal static partial class LogMarkup
{
    [GeneratedRegex("</?b>|<color=(#[0-9A-Fa-f]{6}|green|cyan)>|</color>")] private static partial Regex Tags { get; }

    public static string Strip(string text) => Tags.Replace(text, "");

    public static string ForTerminal(string text) => Tags.Replace(text, static tag => tag.Value switch
    {
        "<b>" => "\e[1m",
        "</b>" => "\e[22m",
        "</color>" => "\e[39m",
        var colored => Paint(Color.Parse(colored[7..^1]).Packed),
    });

    private static string Paint(uint color) => $"\e[38;2;{color & 255};{color >> 8 & 255};{color >> 16 & 255}m";
}
