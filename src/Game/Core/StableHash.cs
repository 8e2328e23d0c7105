namespace Farshot.Game.Core;

/// <summary>String hash that is the same in every run and on every computer, for seeds and saved ids.</summary>
public static class StableHash
{
    public static int Of(string text)
    {
        Span<uint> halves = [5381, 5381];
        for (var i = 0; i < text.Length; i++) halves[i % 2] = unchecked(halves[i % 2] * 33 ^ text[i]);
        return unchecked((int)(halves[0] + halves[1] * 1566083941));
    }
}
