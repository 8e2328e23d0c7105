namespace Farshot.Game.Features.Leagues;

/// <summary>The points that the leagues take, each so many times those of the one before it.</summary>
public readonly record struct LeagueCurve(int BaseExperience, float Multiplier)
{
    private const long Most = 1_000_000_000_000_000; // nobody deals so much damage

    /// <summary>The points from the start of a league to its end. Each is rounded before the next one is reckoned from it.</summary>
    public long SpanOf(int league)
    {
        if (league < 0) return 0;
        long span = BaseExperience;
        for (var i = 0; i < league; i++) span = (long)Math.Min(decimal.Round(span * (decimal)Multiplier, MidpointRounding.AwayFromZero), Most);
        return span;
    }

    /// <summary>The points at the end of a league, with those of all before it.</summary>
    public long UpTo(int league)
    {
        long total = 0;
        for (var i = 0; i <= league; i++) total += SpanOf(i);
        return total;
    }
}
