namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>Chooses what bubbles look like and say.</summary>
public static class ComicBubblePicker
{
    public readonly record struct Bubble(int BackgroundIndex, int TextIndex);

    /// <summary>Backgrounds may come twice, a text only when all others have been used.</summary>
    /// <param name="nextInt">Draws a whole number from 0 up to, but without, the one given.</param>
    public static IReadOnlyList<Bubble> Pick(int count, int backgroundCount, int textCount, Func<int, int> nextInt)
    {
        List<Bubble> picked = [];
        List<int> pool = [];
        if (backgroundCount <= 0 || textCount <= 0) return picked;
        while (picked.Count < count)
        {
            var background = nextInt(backgroundCount);
            if (pool.Count == 0) pool.AddRange(Enumerable.Range(0, textCount));
            var text = nextInt(pool.Count);
            picked.Add(new(background, pool[text]));
            pool.RemoveAt(text);
        }
        return picked;
    }
}
