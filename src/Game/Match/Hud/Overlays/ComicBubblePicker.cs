namespace Farshot.Game.Match.Hud.Overlays;

/// <summary>Random selection of the bubbles' backgrounds and texts.</summary>
public static class ComicBubblePicker
{
    public readonly record struct Bubble(int BackgroundIndex, int TextIndex);

    /// <summary>Backgrounds may repeat; a text repeats only after all others have been used.</summary>
    /// <param name="nextInt">Returns a random integer from 0 up to the given limit, which is excluded.</param>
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
