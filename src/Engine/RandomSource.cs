namespace Farshot.Engine;

/// <summary>Seeded random number generator. The game uses no other, so that the same seed always gives the same game.</summary>
public sealed class RandomSource(int seed)
{
    private readonly Random random = new(seed);
    private int derived;

    public RandomSource() : this(Environment.TickCount) { }

    /// <summary>Creates another generator from the same seed, for draws that must not influence this one. Each call returns a different sequence.</summary>
    public RandomSource Fork() => new(unchecked(~seed + 0x3779_b9b1 * derived++));

    /// <summary>A whole number from the lowest to below the top; the lowest for an empty range.</summary>
    public int Range(int lowest, int top) => top <= lowest ? lowest : random.Next(lowest, top);

    /// <summary>A number in a range, including both ends.</summary>
    public float Range(float lowest, float highest) => lowest + (highest - lowest) * Unit();

    /// <summary>A number from 0 to 1, including both.</summary>
    public float Unit() => random.Next(0x1000001) / (float)0x1000000;

    public T Pick<T>(IReadOnlyList<T> list) => list[random.Next(list.Count)];

    /// <summary>Weighted random choice; the default when all weights are 0.</summary>
    public T? PickByWeight<T>(IReadOnlyCollection<T> choice, Func<T, int> weight)
    {
        var total = choice.Sum(one => (long)weight(one)); // the sum of large weights may exceed an int
        var left = total > int.MaxValue ? random.NextInt64(total) : Range(0, (int)Math.Max(total, 0));
        foreach (var one in choice)
            if ((left -= weight(one)) < 0) return one;
        return default;
    }

    /// <summary>Weighted random choice with fractional weights.</summary>
    public T? PickByWeight<T>(IReadOnlyCollection<T> choice, Func<T, float> weight)
    {
        var left = Range(0, choice.Sum(weight));
        T? last = default;
        foreach (var one in choice)
        {
            if (weight(one) <= 0) continue;
            last = one;
            if ((left -= weight(one)) < 0) break;
        }
        return last;
    }

    public void Shuffle<T>(IList<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var other = random.Next(i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
