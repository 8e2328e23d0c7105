using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI;

/// <summary>Number formats of the interface.</summary>
public static class TextUtility
{
    /// <summary>Formats a number with its thousands apart: 1 234 567.</summary>
    public static string FormatNumberThousands(long number) => $"{number:N0}";

    /// <summary>Formats an amount of money, followed by a coin icon.</summary>
    public static string FormatMoney(int amount) => $"{FormatNumberThousands(amount)} {InlineIcons.Money}";
}
