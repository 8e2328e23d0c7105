using System.Globalization;

namespace Farshot.Game.Core.Texts;

/// <summary>
/// Numbers are written alike in every language, but for what stands between thousands: "1,706" is less than two for most of Europe.
/// </summary>
public static class Thousands
{
    private const string Blank = "\u00A0"; // no line ends within a number

    /// <summary>Lets the numbers of this process follow the language of the game.</summary>
    public static void FollowLanguage() => CultureInfo.DefaultThreadCurrentCulture = (CultureInfo)CultureInfo.InvariantCulture.Clone();

    internal static void SetLanguage(string code)
    {
        var numbers = NumberFormatInfo.CurrentInfo;
        if (!numbers.IsReadOnly) numbers.NumberGroupSeparator = code is Localization.English ? "," : Blank;
    }
}
