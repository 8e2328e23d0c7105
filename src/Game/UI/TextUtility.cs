namespace Farshot.Game.UI;

public static class TextUtility
{
    /// <summary>Writes a large number with blanks between its thousands: 1 234 567.</summary>
    public static string FormatNumberThousands(long number) => $"{number:N0}".Replace(',', ' ');
}
