using System.Globalization;

namespace Farshot.Game.Core.Texts;

/// <summary>
/// Numbers as each language writes them: "1,706" is less than two for most of Europe, so thousands stand apart there, and the comma
/// begins the fraction.
/// </summary>
public static class Numbers
{
    private const string Blank = "\u00A0"; // no line ends within a number

    /// <summary>Lets the numbers of this process follow the language of the game.</summary>
    public static void FollowLanguage() => CultureInfo.DefaultThreadCurrentCulture = (CultureInfo)CultureInfo.InvariantCulture.Clone();

    /// <summary>Writes a fraction: 1.5 or 1,5.</summary>
    public static string Write(IFormattable number, string format = "0.#")
    {
        var text = number.ToString(format, CultureInfo.InvariantCulture);
        return NumberFormatInfo.CurrentInfo.NumberGroupSeparator is Blank ? text.Replace('.', ',') : text;
    }

    /// <summary>The culture keeps its point: what is no text for players may be written with it as well.</summary>
    internal static void SetLanguage(string code)
    {
        var numbers = NumberFormatInfo.CurrentInfo;
        if (!numbers.IsReadOnly) numbers.NumberGroupSeparator = code is Localization.English ? "," : Blank;
    }
}
