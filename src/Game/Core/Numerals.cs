namespace Farshot.Game.Core;

/// <summary>Numbers as they stand on old stones, and on the ranks of things.</summary>
public static class Numerals
{
    private static readonly (int Value, string Sign)[] Signs =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    extension(int number)
    {
        /// <summary>1994 is MCMXCIV. There is no sign for 0, and none for 4000 and more.</summary>
        public string ToRomanString()
        {
            ArgumentOutOfRangeException.ThrowIfNegative(number);
            ArgumentOutOfRangeException.ThrowIfGreaterThan(number, 3999);
            var text = "";
            foreach (var (value, sign) in Signs)
                for (; number >= value; number -= value) text += sign;
            return text;
        }
    }
}
