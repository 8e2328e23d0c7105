namespace Farshot.Engine.Text;

/// <summary>
/// Bidirectional text: assigns an embedding level to each character, even for left-to-right, odd for right-to-left. Implements
/// the Unicode algorithm without explicit embeddings, which is enough for Arabic and Hebrew with numbers and Latin names.
/// </summary>
internal static class Direction
{
    private enum Kind : byte { Left, Right, Arabic, Digit, ArabicDigit, Joint, Neutral }

    /// <summary>Fills in the levels and returns the level of the whole text.</summary>
    public static byte Find(ReadOnlySpan<char> text, Span<byte> levels)
    {
        levels.Clear();
        if (!HasRightToLeft(text)) return 0;
        var kinds = new Kind[text.Length];
        for (var i = 0; i < kinds.Length; i++) kinds[i] = Of(text[i]);
        var whole = (byte)(Array.Find(kinds, static kind => kind <= Kind.Arabic) is Kind.Left ? 0 : 1);
        SettleDigits(kinds, whole);
        SettleJoints(kinds);
        SettleNeutrals(kinds, whole);
        for (var i = 0; i < kinds.Length; i++)
            levels[i] = kinds[i] switch { Kind.Left => (byte)(whole * 2), Kind.Right or Kind.Arabic => 1, _ => 2 };
        return whole;
    }

    private static bool HasRightToLeft(ReadOnlySpan<char> text)
    {
        foreach (var letter in text)
            if (letter >= '\u0590' && Of(letter) is Kind.Right or Kind.Arabic) return true;
        return false;
    }

    /// <summary>A number takes the direction of the last strong character before it.</summary>
    private static void SettleDigits(Span<Kind> kinds, byte whole)
    {
        var strong = whole == 0 ? Kind.Left : Kind.Right;
        foreach (ref var kind in kinds)
        {
            if (kind <= Kind.Arabic) strong = kind;
            else if (kind is Kind.Digit && strong is Kind.Arabic) kind = Kind.ArabicDigit;
            else if (kind is Kind.Digit && strong is Kind.Left) kind = Kind.Left;
        }
    }

    /// <summary>A sign between two digits belongs to the number, as in 1:30 or 2.5.</summary>
    private static void SettleJoints(Span<Kind> kinds)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is not Kind.Joint) continue;
            var before = i > 0 ? kinds[i - 1] : Kind.Neutral;
            var after = i + 1 < kinds.Length ? kinds[i + 1] : Kind.Neutral;
            kinds[i] = before == after && before is Kind.Digit or Kind.ArabicDigit ? before : Kind.Neutral;
        }
    }

    /// <summary>Neutral characters between two of one direction take that direction, and otherwise that of the whole text.</summary>
    private static void SettleNeutrals(Span<Kind> kinds, byte whole)
    {
        var own = whole == 0 ? Kind.Left : Kind.Right;
        for (var start = 0; start < kinds.Length; start++)
        {
            if (kinds[start] is not Kind.Neutral) continue;
            var end = start;
            while (end < kinds.Length && kinds[end] is Kind.Neutral) end++;
            var before = start == 0 ? own : Side(kinds[start - 1]);
            var after = end == kinds.Length ? own : Side(kinds[end]);
            kinds[start..end].Fill(before == after ? before : own);
            start = end;
        }

        static Kind Side(Kind kind) => kind is Kind.Left ? Kind.Left : Kind.Right;
    }

    private static Kind Of(char letter) => letter switch
    {
        >= '0' and <= '9' => Kind.Digit,
        >= '\u0660' and <= '\u0669' => Kind.ArabicDigit,
        >= '\u0590' and <= '\u05FF' or '\u200F' => Kind.Right,
        >= '\u0600' and <= '\u07BF' or >= '\uFB50' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC' => Kind.Arabic,
        '.' or ',' or ':' or '/' => Kind.Joint,
        _ when char.IsLetter(letter) || char.IsSurrogate(letter) => Kind.Left,
        _ => Kind.Neutral,
    };
}
