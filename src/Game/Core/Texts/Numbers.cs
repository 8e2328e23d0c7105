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

    /// <summary>
    /// Writes a long amount in short for narrow places: 1.2M, 12.3K, 123K. It is cut and not rounded, so it never promises more than there is.
    /// </summary>
    /// <param name="digits">Amounts with up to so many digits are written in full.</param>
    public static string Shorten(long amount, int digits = 3)
    {
        if (amount < Math.Pow(10, digits)) return $"{amount:N0}";
        var (unit, sign) = amount switch { < 1_000_000 => (1000L, "K"), < 1_000_000_000 => (1_000_000L, "M"), _ => (1_000_000_000L, "B") };
        return (amount < 100 * unit ? Write(amount / (unit / 10) / 10m) : $"{amount / unit}") + sign;
    }

    /// <summary>The culture keeps its point: what is no text for players may be written with it as well.</summary>
    internal static void SetLanguage(string code)
    {
        var numbers = NumberFormatInfo.CurrentInfo;
        if (!numbers.IsReadOnly) numbers.NumberGroupSeparator = code is Localization.English ? "," : Blank;
    }
}
