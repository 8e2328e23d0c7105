using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI;

public static class TextUtility
{
    /// <summary>Writes a number with its thousands apart, by the rule of the language: 1,234,567 or 1 234 567.</summary>
    public static string FormatNumberThousands(long number) => $"{number:N0}";

    /// <summary>The same with a coin behind it.</summary>
    public static string FormatMoney(int amount) => $"{FormatNumberThousands(amount)} {InlineIcons.Money}";
}
