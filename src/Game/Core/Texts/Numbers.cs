using System.Globalization;

namespace Farshot.Game.Core.Texts;

/// <summary>
/// Numbers of the interface. Thousands stand apart in every language, since "1,706" is less than two for most of Europe; only the mark of
/// a fraction depends on the language.
/// </summary>
public static class Numbers
{
    private const string Blank = "\u00A0"; // no line ends within a number

    /// <summary>Lets the numbers of this process follow the language of the game.</summary>
    public static void FollowLanguage() => CultureInfo.DefaultThreadCurrentCulture = (CultureInfo)CultureInfo.InvariantCulture.Clone();

    /// <summary>Writes a fraction: 1.5 or 1,5.</summary>
    public static string Write(IFormattable number, string format = "0.#") =>
        number.ToString(format, CultureInfo.InvariantCulture).Replace(".", NumberFormatInfo.CurrentInfo.PercentDecimalSeparator);

    /// <summary>Plain numbers keep their point: what is no text for players may be written with the culture as well.</summary>
    internal static void SetLanguage(string code)
    {
        var numbers = NumberFormatInfo.CurrentInfo;
        if (numbers.IsReadOnly) return;
        numbers.NumberGroupSeparator = Blank;
        numbers.PercentDecimalSeparator = code is Localization.English ? "." : ",";
    }
}
