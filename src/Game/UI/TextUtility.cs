using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI;

public static class TextUtility
{
    /// <summary>Writes a large number with blanks between its thousands: 1 234 567.</summary>
    public static string FormatNumberThousands(long number) => $"{number:N0}".Replace(',', ' ');

    /// <summary>The same with a coin behind it.</summary>
    public static string FormatMoney(int amount) => $"{FormatNumberThousands(amount)} {InlineIcons.Money}";
}
